import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, throwError } from 'rxjs';
import type { Observable } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { ConfirmService } from '../../core/avisos/confirm.service';
import { Envio } from '../../core/http/envio';
import type { Cliente } from '../data/cliente';
import { ClienteService } from '../data/cliente.service';

/** Of these two only the screen's own sentence is shown. */
const sinMotivo = <T>() => catchError<T, Observable<T>>(() => throwError(() => new Error('refused')));

type Paso = 'habilitar' | 'deshabilitar' | 'reactivar' | 'reenviar';

/** Lets customers into the portal, one request at a time. `hecho` gets the customer as he is afterwards. */
export class AccesoPortal {
  readonly #api = inject(ClienteService);
  readonly #confirm = inject(ConfirmService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  readonly #hecho: (cliente: Cliente) => void;

  constructor(hecho: (cliente: Cliente) => void) {
    this.#hecho = hecho;
  }

  readonly #pasos: Record<Paso, Envio<Cliente, { cliente: Cliente }>> = {
    habilitar: this.#envio(({ id }) => this.#api.habilitarPortal(id), 'HABILITAR', 'HABILITADO'),
    deshabilitar: this.#envio(({ id }) => this.#api.deshabilitarPortal(id).pipe(sinMotivo()), 'SUSPENDER'),
    reactivar: this.#envio(({ id }) => this.#api.reactivarPortal(id).pipe(sinMotivo()), 'REACTIVAR'),
    reenviar: this.#envio(({ id }) => this.#api.reenviarActivacionPortal(id), 'REENVIAR', 'REENVIADO'),
  };

  ocupado(): boolean {
    return Object.values(this.#pasos).some((envio) => envio.ocupado());
  }

  async pedir(paso: Paso, cliente: Cliente): Promise<void> {
    if (this.ocupado()) return;
    if (paso === 'habilitar' && !cliente.email) return this.#avisar('SIN_CORREO', 'falla');
    if (paso === 'deshabilitar') {
      const message = this.#texto('PREGUNTA', cliente);
      if (!(await this.#confirm.ask({ message }))) return;
    }
    this.#pasos[paso].enviar(cliente);
  }

  #envio(pide: (cliente: Cliente) => Observable<{ cliente: Cliente }>, fallo: string, logrado?: string) {
    return new Envio({
      pide,
      hecho: ({ cliente }) => {
        this.#hecho(cliente);
        if (logrado) this.#avisar(logrado);
      },
      fallo: `CLIENTES.PORTAL.ERROR_${fallo}`,
      alerta: true,
    });
  }

  #avisar(clave: string, tono?: 'falla'): void {
    this.#alertas.setMessageAlert(this.#texto(clave), tono);
  }

  #texto(clave: string, datos?: { nombre: string }): string {
    return this.#textos.instant(`CLIENTES.PORTAL.${clave}`, datos) as string;
  }
}
