/*
 * Edits the weekly slots on a working copy and saves them as one list, while the length of an
 * appointment has its own request. `franjas` is the copy and `horario` what the server last gave;
 * the edits replace the array and never alter it, which `cambiado` and the save rely on.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { NumeroEntradaComponent } from '../../core/ui/numero-entrada.component';
import { SinLeerComponent } from '../configuracion/sin-leer.component';
import type { FranjaHorario } from '../data/disponibilidad';
import { DisponibilidadService } from '../data/disponibilidad.service';

const TEXTOS = 'CONFIGURACION.DISPONIBILIDAD.';

/** The week's opening hours, saved together, and how long an appointment takes. */
@Component({
  selector: 'app-horario',
  imports: [
    BotonDirective,
    CampoComponent,
    CargandoComponent,
    IconoComponent,
    NumeroEntradaComponent,
    SinLeerComponent,
    TranslatePipe,
  ],
  templateUrl: './horario.component.html',
})
export class HorarioComponent {
  readonly duracionInicial = input.required<number>();

  readonly #api = inject(DisponibilidadService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  /**
   * The order in which the days are shown, Monday first and Sunday, day 0, last.
   */
  protected readonly diasSemana = [1, 2, 3, 4, 5, 6, 0];

  protected readonly horario = lectura<true, readonly FranjaHorario[]>({
    de: () => true,
    pide: () => this.#api.getHorario().pipe(map(({ horario }) => horario)),
    inicial: [],
  });
  /**
   * Falls back to the server's list whenever that one is replaced, dropping local edits.
   */
  readonly franjas = linkedSignal(() => this.horario.valor());
  /**
   * Compares the arrays themselves, not their contents: a slot added and removed again still
   * counts as a change.
   */
  readonly cambiado = computed(() => this.franjas() !== this.horario.valor());
  /**
   * Gives a day without slots an empty list. The filter passes on the same slot objects, by which
   * quitarFranja and cambiar find them again.
   */
  protected readonly porDia = computed(() =>
    this.diasSemana.map((dia) => ({
      dia,
      nombre: `${TEXTOS}DAY_${dia}`,
      franjas: this.franjas().filter(({ dia_semana }) => dia_semana === dia),
    })),
  );

  readonly guardar = new Envio({
    pide: (franjas: readonly FranjaHorario[]) => this.#api.guardarHorario(franjas),
    fallo: `${TEXTOS}HOURS_ERROR`,
    hecho: ({ horario }, enviadas) => {
      // Has to be read before `valor.set`, which resets `franjas`. Say list A was sent and edited
      // to B meanwhile: the server's S replaces both, then B differs from A and is put back, so
      // `cambiado` stays true. Without an edit S stays and `cambiado` is false.
      const seguia = this.franjas();
      this.horario.valor.set(horario);
      // Changed while it was being saved.
      if (seguia !== enviadas) this.franjas.set(seguia);
      this.#avisar('HOURS_SAVED');
    },
  });

  protected readonly duracion = linkedSignal<number | null>(() => this.duracionInicial());
  protected readonly guardarDuracion = new Envio({
    pide: (minutos: number | null) => this.#api.actualizarDuracionCita(minutos),
    fallo: `${TEXTOS}DURATION_ERROR`,
    hecho: () => this.#avisar('DURATION_SAVED'),
  });

  protected agregarFranja(dia_semana: number): void {
    const nueva = { dia_semana, hora_inicio: '09:00', hora_fin: '18:00', activo: true };
    this.franjas.update((franjas) => [...franjas, nueva]);
  }

  protected quitarFranja(franja: FranjaHorario): void {
    // Slots have no id and two can be equal in content, so the object itself decides which one
    // goes.
    this.franjas.update((franjas) => franjas.filter((otra) => otra !== franja));
  }

  /**
   * The changed slot is a new object; a second change has to start from the one now in `franjas`,
   * as the old one matches nothing.
   */
  protected cambiar(franja: FranjaHorario, cambio: Partial<FranjaHorario>): void {
    this.franjas.update((franjas) =>
      franjas.map((otra) => (otra === franja ? { ...franja, ...cambio } : otra)),
    );
  }

  #avisar(clave: string): void {
    this.#alertas.setMessageAlert(this.#textos.instant(TEXTOS + clave) as string);
  }
}
