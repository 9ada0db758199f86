import { Injectable, inject } from '@angular/core';
import { map, of, switchMap, tap, timeout } from 'rxjs';
import type { Observable } from 'rxjs';
import { EmpresaService } from '../../core/empresa/empresa.service';
import { AuthService } from '../../core/sesion/auth.service';
import type { Usuario } from '../../core/sesion/usuario';
import { SucursalService } from '../../core/sucursal/sucursal.service';
import type { PasoRegistro } from '../data/pasos';
import { RegisterStepService } from '../data/register-step.service';
import { pasoAlReanudar } from './reanudar';

const ESPERA_DEL_USUARIO = 15_000;

/** Rebuilds the wizard's state from what the server knows. */
@Injectable({ providedIn: 'root' })
export class ReanudarService {
  readonly #auth = inject(AuthService);
  readonly #empresas = inject(EmpresaService);
  readonly #sucursales = inject(SucursalService);
  readonly #estado = inject(RegisterStepService);

  reanudar(idUser: string, objetivo: PasoRegistro): Observable<unknown> {
    this.#estado.limpiarContacto();
    return this.#auth.getOneUser(idUser).pipe(
      timeout(ESPERA_DEL_USUARIO),
      // Some servers answer the bare record.
      map((respuesta) => respuesta.user ?? (respuesta as unknown as Usuario)),
      tap((usuario) => this.#tomaContacto(usuario)),
      switchMap((usuario) => {
        const secundario = usuario.role === 'SECONDARY';
        const empresa =
          !secundario && objetivo === 'branch_register'
            ? this.#buscaEmpresa()
            : of({ tieneEmpresa: false, tieneSucursal: false });
        return empresa.pipe(map((hallada) => ({ ...hallada, secundario, objetivo })));
      }),
      tap((avance) => {
        this.#estado.isSecondaryOnboarding.set(avance.secundario);
        this.#estado.goTo(
          pasoAlReanudar({
            ...avance,
            tieneTelefono: this.#estado.telefono() !== '',
            telefonoVerificado: this.#estado.telefonoVerificado(),
          }),
        );
      }),
    );
  }

  #tomaContacto(usuario: Usuario): void {
    const estado = this.#estado;
    if (usuario.telefono) estado.setPhoneData(usuario.lada_code ?? 52, usuario.telefono);
    if (usuario.correo) estado.setEmailData(usuario.correo);
    if (usuario.zona_horaria) estado.setZonaHoraria(usuario.zona_horaria);
    estado.correoVerificado.set(Boolean(usuario.correo_verificado));
    estado.telefonoVerificado.set(Boolean(usuario.telefono_verificado));
    estado.skipBloqueado.set(Boolean(usuario.verificacion_obligatoria));
  }

  #buscaEmpresa(): Observable<{ tieneEmpresa: boolean; tieneSucursal: boolean }> {
    return this.#empresas.getAllEmpresas().pipe(
      switchMap(({ empresas }) => {
        const empresa = empresas?.[0];
        if (!empresa) return of({ tieneEmpresa: false, tieneSucursal: false });
        this.#estado.setEmpresaData(empresa.id);
        return this.#sucursales
          .getSucursalesByEmpresa(empresa.id)
          .pipe(map(({ sucursales = [] }) => ({ tieneEmpresa: true, tieneSucursal: sucursales.length > 0 })));
      }),
    );
  }
}
