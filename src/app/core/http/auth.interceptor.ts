import type { HttpErrorResponse, HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { Injector, inject } from '@angular/core';
import { Router } from '@angular/router';
import { tap } from 'rxjs';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { FinSesionService } from '../sesion/fin-sesion.service';
import { destinoPropio } from './destino';
import { estadoDe } from './error';

/** A 401 there means wrong credentials or a wrong code, not an expired session. */
const SESSION_EXPIRY_EXEMPT_URLS = ['/login', '/verificar-2fa'];

/** Puts the staff session's token and user id on every request, and ends the session when the server refuses it. */
export const authInterceptor: HttpInterceptorFn = (peticion, next) => {
  const destino = destinoPropio(peticion.urlWithParams);
  const token = sessionStorage.getItem('token');
  if (!destino || !token || destino.pathname.includes('/portal-cliente')) return next(peticion);

  const inyector = inject(Injector);
  const fin = inject(FinSesionService);
  const router = inject(Router);
  const cerrarSesionExpirada = () => {
    fin.caducar();
    if (!router.url.startsWith('/login')) void router.navigate(['/login']);
  };
  const exenta = SESSION_EXPIRY_EXEMPT_URLS.some((parte) => destino.pathname.includes(parte));
  const firmada = peticion.clone({ setHeaders: { Authorization: `Bearer ${token}` } });
  return next(conUsuario(firmada, destino)).pipe(
    tap({
      error: (error: unknown) => {
        // A late refusal of an older token says nothing about the session that replaced it.
        if (sessionStorage.getItem('token') !== token) return;
        const estado = estadoDe(error);
        if (estado === 401 && !exenta) cerrarSesionExpirada();
        if (estado === 403) actualizarPermisos(error as HttpErrorResponse, inyector);
      },
    }),
  );
};

/** A right that the screen still counts on was taken away: the session goes on with those that are left. */
function actualizarPermisos({ error }: HttpErrorResponse, inyector: Injector): void {
  const { faltan } = (error ?? {}) as { faltan?: string[] };
  if (!faltan) return;
  const permisos = inyector.get(MisPermisosService);
  if (permisos.hasAlguno(faltan)) permisos.cargarMisPermisos().subscribe();
}

/** Adds `id_usuario` where the caller has not put one of their own; the caller's body stays untouched. */
function conUsuario(peticion: HttpRequest<unknown>, destino: URL): HttpRequest<unknown> {
  const id = sessionStorage.getItem('idUser');
  const { method, body } = peticion;
  if (!id || destino.searchParams.has('id_usuario')) return peticion;
  if (method === 'GET' || method === 'DELETE') return peticion.clone({ setParams: { id_usuario: id } });
  if (body instanceof FormData) {
    if (body.has('id_usuario')) return peticion;
    const formulario = new FormData();
    body.forEach((valor, campo) => formulario.append(campo, valor));
    formulario.append('id_usuario', id);
    return peticion.clone({ body: formulario });
  }
  const esObjeto = body === null || Object.getPrototypeOf(body) === Object.prototype;
  if (!esObjeto || Object.hasOwn(body ?? {}, 'id_usuario')) return peticion;
  return peticion.clone({ body: { ...(body as object | null), id_usuario: id } });
}
