import { DestroyRef, inject, signal } from '@angular/core';
import { API_BASE_URL } from '../../../settings';

const REVISAR_CADA_MS = 800;

/**
 * A window in which another company asks for the user's consent. It is opened within the click, or the browser refuses
 * it; its address may come later. `alTerminar` runs once, whether the window answered or was closed.
 */
export function ventanaPermiso({
  nombre,
  tipo,
  alTerminar,
}: {
  nombre: string;
  tipo: string;
  alTerminar: () => void;
}) {
  const abierta = signal(false);
  let ventana: Window | null = null;
  let reloj: ReturnType<typeof setInterval> | undefined;

  const soltar = () => {
    clearInterval(reloj);
    removeEventListener('message', escuchar);
    abierta.set(false);
  };
  const terminar = () => {
    soltar();
    alTerminar();
  };
  const escuchar = ({ origin, source, data }: MessageEvent<{ tipo?: unknown } | null>) => {
    if (origin !== new URL(API_BASE_URL).origin || source !== ventana) return;
    if (typeof data === 'object' && data?.tipo === tipo) terminar();
  };
  inject(DestroyRef).onDestroy(soltar);

  return {
    abierta: abierta.asReadonly(),
    /** False when the browser refuses. */
    abrir(): boolean {
      soltar();
      ventana = window.open('', nombre, 'width=520,height=680');
      if (!ventana) return false;
      abierta.set(true);
      addEventListener('message', escuchar);
      reloj = setInterval(() => ventana?.closed && terminar(), REVISAR_CADA_MS);
      return true;
    },
    ir(direccion: string): void {
      if (abierta() && ventana) ventana.location.href = direccion;
    },
    cerrar(): void {
      ventana?.close();
      soltar();
    },
  };
}
