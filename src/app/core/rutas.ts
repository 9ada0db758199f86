import { inject } from '@angular/core';
import { Router } from '@angular/router';
import type { CanActivateFn, CanMatchFn, Route, Routes } from '@angular/router';
import { NEVER, catchError, map, mergeMap, of } from 'rxjs';
import { AdminApiService } from '../admin/data/admin-api.service';
import { PortalAuthService } from '../storefront/data/portal-auth.service';
import { AuthService } from './sesion/auth.service';

/** In the browser nobody stays on "": a stored session leads on to its own screen, anyone else signs in. */
export const landingGuard: CanMatchFn = () => {
  const login = inject(Router).parseUrl('/login');
  return inject(AuthService)
    .restaurarSesion()
    .pipe(mergeMap((restaurada) => (restaurada ? NEVER : of(login))));
};

export const portalGuard: CanActivateFn = () =>
  inject(PortalAuthService).isLoggedIn() || inject(Router).parseUrl('/portal/login');

/** Only the platform's operator gets the list of companies. */
export const superadminGuard: CanActivateFn = () => {
  const dashboard = inject(Router).parseUrl('/dashboard');
  return inject(AdminApiService)
    .empresas()
    .pipe(
      map(() => true),
      catchError(() => of(dashboard)),
    );
};

const pendiente: Pick<Route, 'loadComponent'> = {
  loadComponent: () =>
    import('./pendiente/pagina-pendiente.component').then((m) => m.PaginaPendienteComponent),
};

const editorPdf: Pick<Route, 'loadComponent'> = {
  loadComponent: () =>
    import('../public-site/editor-pdf/editor-pdf.component').then((m) => m.EditorPdfComponent),
};

export const routes: Routes = [
  { path: '', pathMatch: 'full', canMatch: [landingGuard], ...pendiente },
  { path: 'aviso-de-privacidad', ...pendiente },
  { path: 'terminos-y-condiciones', ...pendiente },
  { path: 'documentacion', ...pendiente },
  { path: 'documentacion/:modulo', ...pendiente },
  {
    path: 'dashboard',
    loadComponent: () => import('./home/home.component').then((m) => m.HomeComponent),
  },
  {
    path: 'login',
    loadComponent: () => import('../auth/login/login.component').then((m) => m.LoginComponent),
  },
  {
    path: 'register',
    loadComponent: () => import('../auth/registro/register.component').then((m) => m.RegisterComponent),
  },
  {
    path: 'auth/google/callback',
    loadComponent: () =>
      import('../auth/google-callback/google-callback.component').then((m) => m.GoogleCallbackComponent),
  },
  {
    path: 'confirmar-empleado/:id',
    loadComponent: () =>
      import('../auth/confirmar-empleado/confirmar-empleado.component').then(
        (m) => m.ConfirmarEmpleadoComponent,
      ),
  },
  { path: 'catalogo/:id', ...pendiente },
  { path: 'catalogo/:id/producto/:producto_id', ...pendiente },
  { path: 'catalogo-login/google-callback', ...pendiente },
  { path: 'catalogo-login/error', ...pendiente },
  { path: 'catalogo-builder/:id', ...pendiente },
  {
    path: 'cotizacion/:token',
    loadComponent: () =>
      import('../sales/cotizacion-publica/cotizacion-publica.component').then(
        (m) => m.CotizacionPublicaComponent,
      ),
  },
  {
    path: 'agenda/:empresa_id',
    loadComponent: () =>
      import('../projects/agenda-publica/agenda-publica.component').then((m) => m.AgendaPublicaComponent),
  },
  { path: 'herramientas', ...pendiente },
  { path: 'herramientas/editor-pdf', ...editorPdf },
  { path: 'herramientas/editor-pdf/:token', ...editorPdf },
  { path: 'herramientas/qr', ...pendiente },
  { path: 'herramientas/codigo-barras', ...pendiente },
  { path: 'portal/login', ...pendiente },
  { path: 'portal/recuperar', ...pendiente },
  { path: 'portal/activar/:token', ...pendiente },
  { path: 'portal', canActivate: [portalGuard], children: [{ path: '**', ...pendiente }] },
  { path: 'admin', canActivate: [superadminGuard], children: [{ path: '**', ...pendiente }] },
  { path: '**', redirectTo: '' },
];
