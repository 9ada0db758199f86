/*
 * Puts the three parts of the booking settings behind tabs in one dialog, under a link to the
 * public booking page. The parts load and save on their own; this component only looks into the
 * opening hours, to show their save error above the tabs and to ask before unsaved slots are lost.
 * Closing goes through `salir`, which tells the parent by `cerrar`.
 */
import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AlertService } from '../../core/avisos/alert.service';
import { ConfirmService } from '../../core/avisos/confirm.service';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { DialogoComponent } from '../../core/ui/dialogo.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { PestanasComponent } from '../../core/ui/pestanas.component';
import { BloqueosComponent } from './bloqueos.component';
import { ColaboradoresReservablesComponent } from './colaboradores-reservables.component';
import { HorarioComponent } from './horario.component';

/** When and with whom customers can book: opening hours, closed times and bookable people. */
@Component({
  selector: 'app-disponibilidad-empresa',
  imports: [
    AvisoComponent,
    BloqueosComponent,
    BotonDirective,
    ColaboradoresReservablesComponent,
    DialogoComponent,
    HorarioComponent,
    IconoComponent,
    PestanasComponent,
    TranslatePipe,
  ],
  template: `
    <app-dialogo
      tamano="lg"
      icono="event_available"
      [titulo]="'CONFIGURACION.DISPONIBILIDAD.TITLE' | translate"
      [subtitulo]="'CONFIGURACION.DISPONIBILIDAD.CAPTION' | translate"
      [fondoCierra]="!horario()?.cambiado()"
      (cerrar)="salir()"
    >
      <div cabecera class="px-4 sm:px-6">
        <div class="flex gap-2 pb-3">
          <input
            readonly
            class="entrada min-w-0 flex-1 text-sm"
            [attr.aria-label]="'CONFIGURACION.DISPONIBILIDAD.PUBLIC_LINK' | translate"
            [value]="linkPublico()"
          />
          <a appBoton="secundario" target="_blank" rel="noopener" [href]="linkPublico()">
            <app-icono nombre="open_in_new" />
            <span class="max-sm:sr-only">{{ 'CONFIGURACION.DISPONIBILIDAD.VIEW' | translate }}</span>
          </a>
          <button type="button" appBoton="secundario" (click)="copiarLink()">
            <app-icono nombre="content_copy" />
            <span class="max-sm:sr-only">{{ 'CONFIGURACION.DISPONIBILIDAD.COPY' | translate }}</span>
          </button>
        </div>
        <app-pestanas [pestanas]="pestanas" [activa]="tab()" (activaChange)="tab.set($event)" />
        @if (horario()?.guardar?.error(); as texto) {
          <app-aviso class="mt-3" tono="peligro">{{ texto }}</app-aviso>
        }
      </div>
      <!-- All three stay, so that a look at another one loses nothing. -->
      <app-horario
        class="block min-h-80 pt-4"
        [hidden]="tab() !== 'horario'"
        [duracionInicial]="duracionCitaInicial()"
      />
      <app-bloqueos class="block min-h-80 pt-4" [hidden]="tab() !== 'bloqueos'" />
      <app-colaboradores-reservables class="block min-h-80 pt-4" [hidden]="tab() !== 'colaboradores'" />
    </app-dialogo>
  `,
})
export class DisponibilidadEmpresaComponent {
  /**
   * Ends the path of the public link: "e1" gives /agenda/e1 on the present origin.
   */
  readonly empresaId = input.required<string>();
  /** In minutes. */
  readonly duracionCitaInicial = input(30);
  /**
   * Emitted only by `salir`, so the parent hears of it after the question about unsaved hours has
   * been settled.
   */
  readonly cerrar = output();

  readonly #alertas = inject(AlertService);
  readonly #confirma = inject(ConfirmService);
  readonly #textos = inject(TranslateService);
  /**
   * Undefined until the view exists, hence the ?. wherever it is read. The part is hidden and not
   * removed on other tabs, so its changes and its error can be read from any of them.
   */
  protected readonly horario = viewChild(HorarioComponent);
  /**
   * Holds one of the ids in `pestanas`; the template compares it with the same words, so an id has
   * to be changed in both places.
   */
  protected readonly tab = signal('horario');
  /**
   * Needs `#textos` to be declared above, since the titles are looked up while the fields are
   * initialised. They are translated once and do not follow a later change of language.
   */
  protected readonly pestanas = [
    { id: 'horario', titulo: this.#texto('CONFIGURACION.DISPONIBILIDAD.TAB_HOURS') },
    { id: 'bloqueos', titulo: this.#texto('CONFIGURACION.DISPONIBILIDAD.TAB_BLOCKS') },
    { id: 'colaboradores', titulo: this.#texto('CONFIGURACION.DISPONIBILIDAD.TAB_PEOPLE') },
  ];
  readonly linkPublico = computed(() => `${location.origin}/agenda/${this.empresaId()}`);

  copiarLink(): void {
    // The browser can refuse the clipboard. The second handler then ends the matter without a
    // message and keeps the refusal from being reported as an unhandled rejection.
    navigator.clipboard.writeText(this.linkPublico()).then(
      () => this.#alertas.setMessageAlert(this.#texto('CONFIGURACION.DISPONIBILIDAD.COPIED')),
      () => undefined,
    );
  }

  /**
   * With no unsaved slots the || never reaches the question and the dialog closes at once; the
   * same holds before the hours part exists. With unsaved ones it closes only on a yes. The
   * template also stops the backdrop from closing the dialog while there are changes.
   */
  protected async salir(): Promise<void> {
    const pierde = this.horario()?.cambiado();
    const message = this.#texto('APP.UI.SIN_GUARDAR');
    if (!pierde || (await this.#confirma.ask({ message, danger: true }))) this.cerrar.emit();
  }

  #texto(clave: string): string {
    return this.#textos.instant(clave) as string;
  }
}
