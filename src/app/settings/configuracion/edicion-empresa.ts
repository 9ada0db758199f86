import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { valoresDe } from '../../core/empresa/campos-empresa';
import type { CampoEmpresa, ValoresEmpresa } from '../../core/empresa/campos-empresa';
import type { Empresa } from '../../core/empresa/empresa';
import { EmpresaContextService } from '../../core/empresa/empresa-context.service';
import { EmpresaService } from '../../core/empresa/empresa.service';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { edicion } from './edicion';

/**
 * What the company's tabs have in common: some fields of it, read anew on every visit and saved without touching the
 * others. `guardar` is the submission of a form over `valores`.
 */
export function edicionEmpresa<C extends CampoEmpresa>(opciones: {
  campos: readonly C[];
  /** Said once the changes are stored. */
  guardado: string;
  hecho?: (antes: Pick<ValoresEmpresa, C>, ahora: Pick<ValoresEmpresa, C>) => void;
}) {
  const api = inject(EmpresaService);
  const contexto = inject(EmpresaContextService);
  const alertas = inject(AlertService);
  const textos = inject(TranslateService);
  const permisos = inject(MisPermisosService);

  const empresa = lectura<true, Empresa | null>({
    de: () => true,
    pide: () => api.getMyEmpresa().pipe(map((respuesta) => respuesta.empresa)),
    inicial: null,
  });
  const { valores, guardados } = edicion(empresa, (leida) => valoresDe(leida, opciones.campos));

  const guardar = new Envio({
    pide: (datos: Pick<ValoresEmpresa, C>) => {
      const { id, nombre } = empresa.valor()!;
      return api.updateEmpresa(id, { nombre, ...datos } as Partial<Empresa>);
    },
    fallo: 'CONFIGURACION.EMPRESA.SAVE_ERROR',
    hecho: (_respuesta, datos) => {
      const antes = guardados();
      guardados.set(datos);
      // What is shown of the company elsewhere follows without asking for it again.
      contexto.empresa.update((propia) => propia && ({ ...propia, ...datos } as Empresa));
      opciones.hecho?.(antes, datos);
      alertas.setMessageAlert(textos.instant(opciones.guardado) as string);
    },
  });
  return { empresa, valores, guardar, puedeEditar: () => permisos.hasPermiso('empresa.editar') };
}
