import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { PortalAuthService } from '../../storefront/data/portal-auth.service';
import { destinoPropio } from './destino';

const COMPRA = /\/(public|pagos)\/catalogo\/[^/]+\/(checkout|cotizar-envio)$/;
/** Carries the staff token on purpose: it opens a customer session from it. */
const CON_TOKEN_DE_PERSONAL = '/portal-cliente/login-sesion-staff';

export function requiereTokenPortal(direccion: string): boolean {
  const ruta = destinoPropio(direccion)?.pathname ?? '';
  return (ruta.includes('/portal-cliente') && !ruta.endsWith(CON_TOKEN_DE_PERSONAL)) || COMPRA.test(ruta);
}

/** Puts the customer's token on what the client portal and the online shop's checkout ask. */
export const portalInterceptor: HttpInterceptorFn = (peticion, next) => {
  const token = requiereTokenPortal(peticion.url) && inject(PortalAuthService).token();
  return next(token ? peticion.clone({ setHeaders: { Authorization: `Bearer ${token}` } }) : peticion);
};
