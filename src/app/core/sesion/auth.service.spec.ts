import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { API_BASE_URL } from '../../../settings';
import { EmpresaContextService } from '../empresa/empresa-context.service';
import { ReporteNavService } from '../menu/reporte-nav.service';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { SucursalContextService } from '../sucursal/sucursal-context.service';
import { AuthService } from './auth.service';
import { leerRecordado, recordarValor } from './remember-me.storage';

describe('AuthService', () => {
  let auth: AuthService;
  let servidor: HttpTestingController;
  const router = { url: '/login', navigate: vi.fn(), navigateByUrl: vi.fn(async () => true) };
  const responde = (direccion: string, cuerpo: object) =>
    servidor.expectOne(API_BASE_URL + direccion).flush(cuerpo);
  const sucursales = (...ids: string[]) => ({ sucursales: ids.map((id) => ({ id, nombre: id })) });

  beforeEach(() => {
    localStorage.clear();
    sessionStorage.clear();
    vi.clearAllMocks();
    router.url = '/login';
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), { provide: Router, useValue: router }],
    });
    auth = TestBed.inject(AuthService);
    servidor = TestBed.inject(HttpTestingController);
  });
  afterEach(() => void vi.useRealTimers());

  it('remembers a session for seven days, only when asked to', () => {
    vi.useFakeTimers();
    const respuesta = { token: 't', user: 'u', onboarding_step: 'COMPLETED' } as const;
    sessionStorage.setItem('nombre_usuario', 'somebody before');
    auth.storeSession(respuesta, false);
    expect(sessionStorage.getItem('nombre_usuario')).toBeNull();
    expect([sessionStorage.getItem('token'), leerRecordado('token')]).toEqual(['t', null]);
    auth.storeSession(respuesta, true);
    vi.advanceTimersByTime(7 * 86_400_000);
    expect(leerRecordado('token')).toBe('t');
    vi.advanceTimersByTime(1);
    expect(leerRecordado('token')).toBeNull();
    expect(localStorage.getItem('talvex_recordar_token')).toBeNull();
  });

  it('restores a remembered session and takes an unfinished sign-up back to its wizard', () => {
    recordarValor('token', 't', 7);
    recordarValor('idUser', 'u', 7);
    // Half of another session in this tab: the two values must not be mixed.
    sessionStorage.setItem('idUser', 'otro');
    const restaurada = vi.fn();
    auth.restaurarSesion().subscribe(restaurada);
    responde('auth/validateAuth', { onboarding_step: 'CREATE_EMPRESA' });
    expect(restaurada).toHaveBeenCalledExactlyOnceWith(true);
    expect([sessionStorage.getItem('token'), sessionStorage.getItem('idUser')]).toEqual(['t', 'u']);
    expect(router.navigateByUrl).toHaveBeenCalledWith('/register');
  });

  it.each([
    ['the only one', '/login', ['a'], null, 'a', '/dashboard', false],
    ['the remembered one', '/login', ['a', 'b'], 'b', 'b', '/dashboard', false],
    ['the one they pick on the sign-in page', '/login', ['a', 'b'], 'ajena', null, null, true],
    ['the one the dashboard asks for', '/', ['a', 'b'], null, null, '/dashboard', false],
    ['none when there is none', '/login', [], null, null, '/dashboard', false],
  ])('lets a collaborator work in %s', (_caso, url, ids, recordada, elegida, destino, pregunta) => {
    router.url = url;
    if (recordada) recordarValor('sucursal_actual_id', recordada, 7);
    auth.redirectAfterAuth('COMPLETED');
    responde('permisos/mios', { role: 'SECONDARY', permisos: [] });
    responde('sucursal/mis-sucursales', sucursales(...ids));
    const contexto = TestBed.inject(SucursalContextService);
    expect(contexto.sucursalFija()).toBe(elegida);
    expect(contexto.seleccionandoSucursal()).toBe(pregunta);
    if (destino) expect(router.navigateByUrl).toHaveBeenCalledWith(destino);
    else expect(router.navigateByUrl).not.toHaveBeenCalled();
  });

  it('drops a restore that a new sign-in overtakes', () => {
    sessionStorage.setItem('token', 'viejo');
    sessionStorage.setItem('idUser', 'u');
    auth.restaurarSesion().subscribe();
    const validacion = servidor.expectOne(`${API_BASE_URL}auth/validateAuth`);
    auth.login({ nombre_usuario: 'a', password: 'b' }).subscribe();
    expect(validacion.cancelled).toBe(true);
  });

  it('signs out in the other tabs of the same user, and of nobody else', async () => {
    const otra = new BroadcastChannel('sesion_cerrada');
    const avisa = (idUser: string, token: string) => {
      otra.postMessage({ idUser, token });
      return new Promise((listo) => setTimeout(listo, 50));
    };
    sessionStorage.setItem('idUser', 'ana');
    sessionStorage.setItem('token', 'de ana');
    await avisa('luis', 'de luis');
    expect(sessionStorage.getItem('token')).toBe('de ana');
    await avisa('ana', 'de ana');
    expect(sessionStorage.length).toBe(0);
    expect(router.navigate).toHaveBeenCalledWith(['/login']);
    otra.close();
  });

  it('leaves nothing of the user behind when signing out, and the browser its language', () => {
    const permisos = TestBed.inject(MisPermisosService);
    const empresa = TestBed.inject(EmpresaContextService);
    const nav = TestBed.inject(ReporteNavService);
    const sucursal = TestBed.inject(SucursalContextService);
    permisos.cargarMisPermisos().subscribe();
    const tardia = servidor.expectOne(`${API_BASE_URL}permisos/mios`);
    empresa.empresa.set({ id: 'e', nombre: 'E' });
    nav.irAVenta('v1');
    sucursal.elegir('s1');
    sucursal.seleccionandoSucursal.set(true);
    localStorage.setItem('lang', 'en');
    localStorage.setItem('menu_option', 'ventas');

    auth.cerrarSesion();
    tardia.flush({ role: 'PRIMARY' });

    expect(permisos.role()).toBeNull();
    expect(empresa.empresa()).toBeNull();
    expect([nav.targetView(), nav.pendingVentaId()]).toEqual([null, null]);
    expect([sucursal.sucursalId(), sucursal.seleccionandoSucursal()]).toEqual([null, false]);
    expect({ ...localStorage }).toEqual({ lang: 'en' });
    expect(sessionStorage.length).toBe(0);
    expect(router.navigate).toHaveBeenCalledWith(['/login']);
  });
});
