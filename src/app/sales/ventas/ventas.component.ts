import { ApplicationRef, Component, ElementRef, effect, inject, untracked, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ReporteNavService } from '../../core/menu/reporte-nav.service';
import { AvisoBreveComponent } from '../../core/ui/aviso-breve.component';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { LectorCodigosService } from '../line-editor/lector-codigos.service';
import { CajaDialogosStore } from './caja-dialogos.store';
import { CobroStore } from './cobro.store';
import { ConsultaStore } from './consulta.store';
import { AbrirCajaComponent } from './dialogs/abrir-caja.component';
import { CerrarTurnoComponent } from './dialogs/cerrar-turno.component';
import { ConfirmarVentaComponent } from './dialogs/confirmar-venta.component';
import { TicketComponent } from './dialogs/ticket.component';
import { TurnoStore } from './turno.store';
import { VentaDetalleComponent } from './venta-detalle/venta-detalle.component';
import { VentaFormComponent } from './venta-form/venta-form.component';
import { VentaFormStore } from './venta-form.store';
import { VentasListaComponent } from './ventas-lista/ventas-lista.component';
import { VentasListaStore } from './ventas-lista/ventas-lista.store';
import { VentasStore } from './ventas.store';

/** The point of sale: the list of sales, the form that captures one, and the detail that follows it up. */
@Component({
  selector: 'ventas-component',
  imports: [
    AbrirCajaComponent,
    AvisoComponent,
    AvisoBreveComponent,
    CerrarTurnoComponent,
    ConfirmarVentaComponent,
    TicketComponent,
    TranslatePipe,
    VentaDetalleComponent,
    VentaFormComponent,
    VentasListaComponent,
  ],
  providers: [
    CajaDialogosStore,
    CobroStore,
    ConsultaStore,
    TurnoStore,
    VentaFormStore,
    VentasListaStore,
    VentasStore,
  ],
  templateUrl: './ventas.component.html',
  host: { class: 'block has-[.pantalla-completa]:h-full', '(window:keydown)': 'onWindowKeydown($event)' },
})
export class VentasComponent {
  protected readonly store = inject(VentasStore);
  protected readonly form = inject(VentaFormStore);
  protected readonly caja = inject(CajaDialogosStore);
  protected readonly cobro = inject(CobroStore);
  protected readonly formulario = viewChild(VentaFormComponent);
  readonly #app = inject(ApplicationRef);
  readonly #raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    this.#seguirNavegacion(inject(ReporteNavService));
    // A barcode reader types into whatever has the focus: while nobody wants its codes, they press nothing.
    inject(LectorCodigosService).codigos.pipe(takeUntilDestroyed()).subscribe();
  }

  protected onWindowKeydown(evento: KeyboardEvent): void {
    // A key held down presses a button once: the next button may be the answer to a question.
    if (evento.key === 'Enter' && evento.repeat && evento.target instanceof HTMLButtonElement) {
      evento.preventDefault();
    }
    if (evento.key !== 'F9' || this.store.viewMode() !== 'form') return;
    const detrasDeUnDialogo = this.#raiz.closest('[inert]') !== null;
    const faltaElPaso2 = this.form.wizardStep() === 1 && !this.form.formVentaRapida();
    if (detrasDeUnDialogo || faltaElPaso2 || !this.form.puedeGuardar()) return;
    evento.preventDefault();
    this.cobro.confirmVentaOpen.set(true);
    // Drawn before the next key arrives, which is the first digit of the amount.
    this.#app.tick();
  }

  /** "Cobrar" in the phone's bar: a sale already being captured is the one to collect. */
  #cobrar(): void {
    const capturando = this.store.viewMode() === 'form' && this.form.lineas().length > 0;
    if (capturando) this.formulario()?.irALaCuenta();
    else this.form.openCreate();
  }

  /** Other modules lead to one sale, or straight to the form. */
  #seguirNavegacion(nav: ReporteNavService): void {
    effect(() => {
      const id = nav.pendingVentaId();
      if (id === null) return;
      nav.pendingVentaId.set(null);
      untracked(() => this.store.openDetail({ id }));
    });
    effect(() => {
      const accion = nav.pendingVentasAccion();
      if (accion === null || this.store.cargandoSucursalesConCaja()) return;
      nav.pendingVentasAccion.set(null);
      if (accion === 'cobrar') untracked(() => this.#cobrar());
    });
  }
}
