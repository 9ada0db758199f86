import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { API_BASE_URL } from '../../../settings';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { leerRecordado, recordarValor } from '../sesion/remember-me.storage';
import { authInterceptor } from './auth.interceptor';
import { portalInterceptor } from './portal.interceptor';

describe('the interceptors', () => {
  let http: HttpClient;
  let servidor: HttpTestingController;
  const router = { url: '/dashboard', navigate: vi.fn() };

  beforeEach(() => {
    localStorage.clear();
    sessionStorage.clear();
    sessionStorage.setItem('token', 'personal');
    sessionStorage.setItem('idUser', 'u1');
    router.navigate.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([authInterceptor, portalInterceptor])),
        provideHttpClientTesting(),
        { provide: Router, useValue: router },
      ],
    });
    http = TestBed.inject(HttpClient);
    servidor = TestBed.inject(HttpTestingController);
  });

  const enviada = (metodo: string, direccion: string, body?: unknown): TestRequest => {
    http.request(metodo, direccion, { body }).subscribe({ error: () => undefined });
    return servidor.expectOne(() => true);
  };

  it.each([
    ['GET', 'ventas', undefined, null, 'u1'],
    ['GET', 'admin/sesiones?id_usuario=otro', undefined, null, null],
    ['DELETE', 'ventas/1', undefined, null, 'u1'],
    ['POST', 'ventas', { total: 5 }, { total: 5, id_usuario: 'u1' }, null],
    ['POST', 'ventas/1/pagar', undefined, { id_usuario: 'u1' }, null],
    ['POST', 'auth/verificar-2fa', { id_usuario: 'otro' }, { id_usuario: 'otro' }, null],
    ['PUT', 'notas', ['a'], ['a'], null],
  ])('sign %s %s with token and user id', (metodo, direccion, cuerpo, enviado, parametro) => {
    const { request } = enviada(metodo, API_BASE_URL + direccion, cuerpo);
    expect(request.headers.get('Authorization')).toBe('Bearer personal');
    expect(request.body).toEqual(enviado);
    expect(request.params.get('id_usuario')).toBe(parametro);
  });

  it('add the user id to a copy of a form', () => {
    const formulario = new FormData();
    formulario.append('archivo', 'x');
    const { request } = enviada('POST', `${API_BASE_URL}archivos/upload`, formulario);
    expect([...(request.body as FormData).keys()]).toEqual(['archivo', 'id_usuario']);
    expect([...formulario.keys()]).toEqual(['archivo']);
  });

  it.each([
    ['portal-cliente/me', 'Bearer cliente'],
    ['portal-cliente/login-sesion-staff', null],
    ['public/catalogo/7/checkout?cupon=1', 'Bearer cliente'],
    ['pagos/catalogo/7/cotizar-envio', 'Bearer cliente'],
    ['public/catalogo/7', 'Bearer personal'],
    ['ventas?volver=/portal-cliente', 'Bearer personal'],
    ['https://otro.example/pos_server/ventas', null],
  ])('choose whose token %s carries', (direccion, esperado) => {
    localStorage.setItem('portal_token', 'cliente');
    const completa = direccion.startsWith('https:') ? direccion : API_BASE_URL + direccion;
    expect(enviada('GET', completa).request.headers.get('Authorization')).toBe(esperado);
  });

  it.each([
    ['ventas', 401, true],
    ['ventas?volver=/login', 401, true],
    ['ventas', 403, false],
    ['auth/login', 401, false],
    ['auth/verificar-2fa', 401, false],
    ['admin/usuarios/1/logins', 401, false],
  ])('after %s answered %i, the session is over: %s', (direccion, status, terminada) => {
    recordarValor('token', 'personal', 7);
    TestBed.inject(MisPermisosService).role.set('PRIMARY');
    enviada('GET', API_BASE_URL + direccion).flush(null, { status, statusText: '' });
    expect(sessionStorage.getItem('token')).toBe(terminada ? null : 'personal');
    expect(leerRecordado('token')).toBe(terminada ? null : 'personal');
    expect(TestBed.inject(MisPermisosService).role()).toBe(terminada ? null : 'PRIMARY');
    expect(router.navigate).toHaveBeenCalledTimes(terminada ? 1 : 0);
  });

  it('load the rights again when one that the screen counted on is gone', () => {
    const permisos = TestBed.inject(MisPermisosService);
    permisos.role.set('SECONDARY');
    permisos.permisos.set(new Set(['ventas.crear', 'ventas.ver']));
    const refuse = (...faltan: string[]) =>
      enviada('POST', `${API_BASE_URL}ventas`).flush({ faltan }, { status: 403, statusText: '' });
    refuse('ventas.cancelar');
    refuse('ventas.crear');
    servidor
      .expectOne((peticion) => peticion.url.endsWith('permisos/mios'))
      .flush({ role: 'SECONDARY', permisos: ['ventas.ver'] });
    expect([...permisos.permisos()]).toEqual(['ventas.ver']);
    expect(sessionStorage.getItem('token')).toBe('personal');
  });

  it('leave a new session alone when an older token is refused late', () => {
    const tardia = enviada('GET', `${API_BASE_URL}ventas`);
    sessionStorage.setItem('token', 'nuevo');
    tardia.flush(null, { status: 401, statusText: '' });
    expect(sessionStorage.getItem('token')).toBe('nuevo');
  });
});
