import { computed, inject, linkedSignal } from '@angular/core';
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
import { sinGuardar } from '../../core/menu/sin-guardar';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';

/**
 * What the company's tabs have in common: some fields of it, read anew on every visit and saved without touching the
 * others. `guardar` is the submission of a form over `valores`.
 */
export function edicionEmpresa<C extends CampoEmpresa>(opciones: {
  campos: readonly C[];
  /** Said once the changes are stored. */
  guardado: string;
  hecho?: (antes: Empresa, valores: Pick<ValoresEmpresa, C>) => void;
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
  /** As the server holds it; typing goes on in `valores` while a save is under way. */
  const guardada = linkedSignal(() => empresa.valor());
  const valores = linkedSignal(() => valoresDe(empresa.valor(), opciones.campos));
  const cambiados = computed(() => {
    const antes = valoresDe(guardada(), opciones.campos);
    return opciones.campos.some((campo) => antes[campo] !== valores()[campo]);
  });
  sinGuardar(cambiados);

  const guardar = new Envio({
    pide: (datos: Pick<ValoresEmpresa, C>) => {
      const { id, nombre } = guardada()!;
      return api.updateEmpresa(id, { nombre, ...datos } as Partial<Empresa>);
    },
    fallo: 'CONFIGURACION.EMPRESA.SAVE_ERROR',
    hecho: (_respuesta, datos) => {
      const antes = guardada()!;
      const conCambios = (empresa: Empresa | null) => empresa && ({ ...empresa, ...datos } as Empresa);
      guardada.update(conCambios);
      // What is shown of the company elsewhere follows without asking for it again.
      contexto.empresa.update(conCambios);
      opciones.hecho?.(antes, datos);
      alertas.setMessageAlert(textos.instant(opciones.guardado) as string);
    },
  });
  return { empresa, valores, guardar, puedeEditar: () => permisos.hasPermiso('empresa.editar') };
}
