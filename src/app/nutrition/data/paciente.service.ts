/*
 * Uploads a patient's photo through the shared upload service and hands back its `Subida` stream,
 * typed to end up with the updated customer. Errors are left to the caller, since nothing here
 * catches them.
 */
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { SubidasService } from '../../core/archivos/subidas.service';
import type { Subida } from '../../core/archivos/subidas.service';
import { ruta } from '../../core/http/ruta';
import type { Cliente } from '../../customers/data/cliente';

@Injectable({ providedIn: 'root' })
export class PacienteService {
  readonly #subidas = inject(SubidasService);

  /** Takes the place of the patient's photo. */
  subirFoto(id: string, archivo: File): Observable<Subida<{ cliente: Cliente }>> {
    return this.#subidas.subir<{ cliente: Cliente }>(ruta`pacientes/${id}/foto`, { archivo });
  }
}
