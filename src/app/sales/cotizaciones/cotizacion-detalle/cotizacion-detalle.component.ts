import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import type { VarianteBoton } from '../../../core/ui/boton.directive';
import { DatoComponent, FichaComponent } from '../../../core/ui/ficha.component';
import { hoyLocal } from '../../../core/ui/formatos';
import { FechaHoraPipe, FechaPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { importe } from '../../../core/ui/importe.component';
import { InicialesComponent } from '../../../core/ui/iniciales.component';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import type { Columna } from '../../../core/ui/tabla';
import type { CotizacionConLineas, LineaCotizacion } from '../../data/cotizacion';
import { LineasDetalleComponent } from '../../line-editor/lineas-detalle.component';
import { TotalesDocumentoComponent } from '../../line-editor/totales-documento.component';
import { AccionesCotizacionStore } from '../acciones-cotizacion.store';
import { PERMISOS_COTIZACION, accionesDe, isExpiring } from '../cotizacion-reglas';
import type { AccionCotizacion } from '../cotizacion-reglas';
import { CotizacionesStore } from '../cotizaciones.store';
import { EstadoCotizacionComponent } from '../estado-cotizacion.component';

interface BotonAccion {
  texto: string;
  icono: string;
  /** The one that the state asks for is primary. */
  tipo?: VarianteBoton;
  hacer: (cotizacion: CotizacionConLineas) => unknown;
}

/** One quote and what can be done with it. */
@Component({
  selector: 'app-cotizacion-detalle',
  imports: [
    BotonDirective,
    DatoComponent,
    DecimalPipe,
    EstadoCotizacionComponent,
    FechaHoraPipe,
    FechaPipe,
    FichaComponent,
    IconoComponent,
    InicialesComponent,
    LineasDetalleComponent,
    PageHeaderComponent,
    PermisoDirective,
    SeccionComponent,
    TotalesDocumentoComponent,
    TranslatePipe,
  ],
  templateUrl: './cotizacion-detalle.component.html',
})
export class CotizacionDetalleComponent {
  readonly cotizacion = input.required<CotizacionConLineas>();
  protected readonly store = inject(CotizacionesStore);
  protected readonly acc = inject(AccionesCotizacionStore);
  protected readonly permisos = PERMISOS_COTIZACION;
  protected readonly importe = importe;

  protected readonly acciones = computed(() => accionesDe(this.cotizacion().estado));
  protected readonly porVencer = computed(() => isExpiring(this.cotizacion(), hoyLocal()));
  protected readonly enCurso = computed((): AccionCotizacion | null => {
    if (this.acc.envio.ocupado()) return 'enviar';
    if (this.acc.conversion.ocupado()) return 'convertir';
    return this.acc.cancelacion.ocupado() ? 'cancelar' : null;
  });

  protected readonly botones: Record<AccionCotizacion, BotonAccion> = {
    editar: {
      texto: 'COTIZACIONES.BTN_EDITAR',
      icono: 'edit',
      hacer: (cotizacion) => this.store.openEdit(cotizacion),
    },
    enviar: {
      texto: 'COTIZACIONES.BTN_ENVIAR',
      icono: 'send',
      tipo: 'primario',
      hacer: (cotizacion) => this.acc.confirmarEnviar.set(cotizacion),
    },
    editarPdf: {
      texto: 'APP.PDF.EDITAR',
      icono: 'picture_as_pdf',
      hacer: (cotizacion) => this.acc.edicionPdf.editar(cotizacion),
    },
    copiarLink: {
      texto: 'COTIZACIONES.BTN_COPIAR_LINK',
      icono: 'link',
      hacer: (cotizacion) => this.acc.copiarLink(cotizacion),
    },
    convertir: {
      texto: 'COTIZACIONES.BTN_CONVERTIR',
      icono: 'point_of_sale',
      tipo: 'primario',
      hacer: (cotizacion) => this.acc.convertir(cotizacion),
    },
    cancelar: {
      texto: 'COTIZACIONES.BTN_CANCELAR_COT',
      icono: 'block',
      tipo: 'texto',
      hacer: (cotizacion) => this.acc.cancelar(cotizacion),
    },
  };

  protected readonly filas = computed(() => {
    const { subtotal, descuento_total, iva_pct, iva_total } = this.cotizacion();
    return [
      { rotulo: 'Subtotal', importe: importe(subtotal) },
      ...(descuento_total > 0
        ? [{ rotulo: this.store.texto('COTIZACIONES.DESCUENTO'), importe: `-${importe(descuento_total)}` }]
        : []),
      { rotulo: `${this.store.texto('COTIZACIONES.IVA')} (${iva_pct}%)`, importe: importe(iva_total) },
    ];
  });
  protected readonly columnas = this.#columnas();

  protected bloqueada(accion: AccionCotizacion): boolean {
    if (accion === 'editarPdf') return this.acc.edicionPdf.preparando();
    const enCurso = this.enCurso();
    return enCurso !== null && enCurso !== accion;
  }

  #columnas(): Columna<LineaCotizacion>[] {
    const titulo = (clave: string) => this.store.texto(`COTIZACIONES.COL.${clave}`);
    const fin = { alineacion: 'fin' } as const;
    return [
      { id: 'tipo', titulo: titulo('TIPO'), desde: 700 },
      { id: 'nombre', titulo: titulo('NOMBRE'), flexible: true },
      { id: 'cantidad', titulo: titulo('CANTIDAD'), ...fin },
      { id: 'precio_unitario', titulo: titulo('PRECIO'), valor: (l) => importe(l.precio_unitario), ...fin },
      { id: 'descuento_pct', titulo: titulo('DESCUENTO'), valor: (l) => `${l.descuento_pct}%`, ...fin },
      { id: 'iva_pct', titulo: titulo('IVA'), valor: (l) => `${l.iva_pct}%`, ...fin },
      { id: 'subtotal', titulo: titulo('SUBTOTAL'), valor: (l) => importe(l.subtotal), ...fin },
      { id: 'total_linea', titulo: titulo('TOTAL'), ...fin },
    ];
  }
}
