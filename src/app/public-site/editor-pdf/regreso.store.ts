/*
 * Reads from the route which document the editor was opened for and sends that document the
 * changed PDF after a save. Uploads hang one behind the other on a single promise, and a running
 * number tells each whether it is still the newest. The signals describe the newest save, and
 * estado sums them up in one word.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { mensajeDe } from '../../core/http/error';
import { OrdenCompraService } from '../../purchasing/data/orden-compra.service';
import { CotizacionesService } from '../../sales/data/cotizaciones.service';

type VolverA = 'cotizacion' | 'orden-compra';

/** The quote or purchase order whose PDF is being changed: it gets the changed one with every save. */
@Injectable()
export class RegresoStore {
  readonly #servicios = {
    cotizacion: inject(CotizacionesService),
    'orden-compra': inject(OrdenCompraService),
  };

  readonly volverA: VolverA | null = null;
  readonly volverAId: string | null = null;
  readonly volverAFolio: string | null = null;
  readonly subiendoArchivo = signal(false);
  readonly archivoSubidoOk = signal(false);
  /** Why the document still has its old PDF. */
  readonly errorArchivo = signal<string | null>(null);
  readonly estado = computed(() =>
    this.subiendoArchivo()
      ? 'SUBIENDO'
      : this.archivoSubidoOk()
        ? 'SUBIDO'
        : this.errorArchivo() !== null
          ? 'SIN_SUBIR'
          : 'EDITANDO',
  );
  /**
   * The end of the queue. Its steps catch their own errors, so it does not reject and later saves
   * still run.
   */
  #turno = Promise.resolve();
  #ultima = 0;

  constructor() {
    const { paramMap, queryParamMap } = inject(ActivatedRoute).snapshot;
    const [volverA, id] = [queryParamMap.get('volverA'), queryParamMap.get('id')];
    // Token, id and a known kind are needed together. Otherwise the fields stay null and
    // subirArchivoFinal does nothing.
    if (!paramMap.get('token') || !id || (volverA !== 'cotizacion' && volverA !== 'orden-compra')) return;
    this.volverA = volverA;
    this.volverAId = id;
    this.volverAFolio = queryParamMap.get('folio');
  }

  /** One upload after the other; one that a newer save has overtaken is not made at all. */
  subirArchivoFinal(construir: () => Promise<Blob>): void {
    // As local constants they keep their checked, non-null types inside the callback below.
    const { volverA, volverAId } = this;
    if (!volverA || !volverAId) return;
    const esta = ++this.#ultima;
    this.subiendoArchivo.set(true);
    this.archivoSubidoOk.set(false);
    this.errorArchivo.set(null);
    this.#turno = this.#turno.then(async () => {
      // Asked before building, so saves 1, 2 and 3 in quick succession build 1 and 3 but not 2.
      if (esta !== this.#ultima) return;
      let error: string | null = null;
      try {
        const pdf = await construir();
        await firstValueFrom(this.#servicios[volverA].subirArchivoDisenoPdf(volverAId, pdf));
      } catch (falla) {
        // The message may be an empty string, so failure is told by comparing with null and not by
        // truthiness.
        error = mensajeDe(falla, '');
      }
      // A newer save came during the upload. Its own turn will report, and until then the state
      // stays SUBIENDO.
      if (esta !== this.#ultima) return;
      this.subiendoArchivo.set(false);
      this.archivoSubidoOk.set(error === null);
      this.errorArchivo.set(error);
    });
  }
}
