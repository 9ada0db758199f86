/*
 * Holds the state behind a customer's tabs and reads the customer anew when clienteId changes. The
 * address book, credit, history and notes are objects made here once and handed the id as a
 * signal, so they follow the customer and outlive the tab that shows them. Choosing a tab goes
 * through setTab, which also tells Historia to load the chapter of that name. Leaving for a sale,
 * project or event goes through the navigation service and then emits close.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { lectura } from '../../../core/http/lectura';
import { ReporteNavService } from '../../../core/menu/reporte-nav.service';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CargandoComponent } from '../../../core/ui/cargando.component';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { PestanasComponent } from '../../../core/ui/pestanas.component';
import type { Cliente } from '../../data/cliente';
import { ClienteService } from '../../data/cliente.service';
import { CondicionesComponent } from '../credito/condiciones.component';
import { Credito } from '../credito/credito';
import { DireccionesComponent } from '../direcciones/direcciones.component';
import { Libreta } from '../direcciones/libreta';
import { CitasClienteComponent } from './citas-cliente.component';
import { ComentariosClienteComponent } from './comentarios-cliente.component';
import { Comentarios } from './comentarios';
import { ComprasClienteComponent } from './compras-cliente.component';
import { DatosClienteComponent } from './datos-cliente.component';
import { Historia } from './historia';
import type { Capitulo } from './historia';
import { ProyectosClienteComponent } from './proyectos-cliente.component';

/**
 * Pairs of tab id and icon, in the order shown. Each id needs a text under CLIENTES.PESTANA, and
 * the ids of history chapters must equal the field names of Historia, because setTab matches them
 * by name.
 */
const PESTANAS = [
  ['datos', 'badge'],
  ['direcciones', 'location_on'],
  ['credito', 'credit_score'],
  ['compras', 'point_of_sale'],
  ['comentarios', 'comment'],
  ['proyectos', 'folder'],
  ['citas', 'event'],
] as const;
type Pestana = (typeof PESTANAS)[number][0];

/** All about one customer, in place of the list. */
@Component({
  selector: 'app-cliente-detalle',
  imports: [
    AvisoComponent,
    BotonDirective,
    CargandoComponent,
    CitasClienteComponent,
    ComentariosClienteComponent,
    ComprasClienteComponent,
    CondicionesComponent,
    DatosClienteComponent,
    DireccionesComponent,
    PageHeaderComponent,
    PestanasComponent,
    ProyectosClienteComponent,
    TranslatePipe,
  ],
  templateUrl: './cliente-detalle.component.html',
})
export class ClienteDetalleComponent {
  readonly #api = inject(ClienteService);
  readonly #nav = inject(ReporteNavService);
  readonly #textos = inject(TranslateService);

  readonly clienteId = input.required<string>();
  // The name by which its hosts know it.
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly close = output();

  /**
   * Null until the first answer arrives, so whatever reads it must allow for that.
   */
  protected readonly cliente = lectura({
    de: () => this.clienteId(),
    pide: (id) => this.#api.getOneCliente(id).pipe(map((r): Cliente | null => r.cliente)),
    inicial: null,
  });
  /** Their tabs may be left and come back to: what is half done in them stays. */
  protected readonly libreta = new Libreta(this.clienteId, () => this.cliente.recargar());
  protected readonly credito = new Credito(this.clienteId);
  /**
   * Built in a field initialiser because its constructor calls inject; it must stay above the
   * notes, which take a reading from it.
   */
  protected readonly historia = new Historia(this.clienteId);
  /**
   * Shares the list that Historia owns: a note added or removed here changes that same reading.
   */
  protected readonly comentarios = new Comentarios(this.clienteId, this.historia.comentarios);

  /**
   * Starts on the addresses, although 'datos' comes first in the row.
   */
  protected readonly tab = signal<Pestana>('direcciones');
  protected readonly pestanas = PESTANAS.map(([id, icono]) => ({
    id,
    icono,
    titulo: this.#textos.instant(`CLIENTES.PESTANA.${id}`) as string,
  }));

  protected setTab(id: string): void {
    this.tab.set(id as Pestana);
    // The public fields of Historia are its chapters: 'compras' is found and opened, 'datos' is
    // not and merely switches the tab.
    if (id in this.historia) this.historia.abrir(id as Capitulo);
  }

  protected irVerVenta(id: string): void {
    this.#nav.irAVenta(id);
    this.close.emit();
  }

  protected irVerProyecto(id: string): void {
    this.#nav.irAProyecto(id);
    this.close.emit();
  }

  protected irVerCita(id: string): void {
    this.#nav.irAEvento(id);
    this.close.emit();
  }
}
