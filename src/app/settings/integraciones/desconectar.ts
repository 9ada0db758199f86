/*
 * Makes a click handler that sends the given request only after a yes.
 */
import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ConfirmService } from '../../core/avisos/confirm.service';
import type { Envio } from '../../core/http/envio';

/** Disconnects a service once the user has agreed. */
export function preguntarYDesconectar(pregunta: string, desconectar: Envio<void>): () => Promise<void> {
  // Services are taken here, not in the handler, because inject() works only while the component
  // is being built; callers use a field initializer.
  const confirma = inject(ConfirmService);
  const textos = inject(TranslateService);
  return async () => {
    const message = textos.instant(pregunta) as string;
    const confirmText = textos.instant('CONFIGURACION.INTEGRACIONES.DESCONECTAR') as string;
    if (await confirma.ask({ message, confirmText, danger: true })) desconectar.enviar();
  };
}
