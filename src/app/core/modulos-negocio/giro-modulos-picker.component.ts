import { Component, booleanAttribute, computed, inject, input, output, signal } from '@angular/core';
import type { OnInit } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { Giro } from '../empresa/empresa';
import { EmpresaService } from '../empresa/empresa.service';
import { BotonDirective } from '../ui/boton.directive';
import { CargandoComponent } from '../ui/cargando.component';
import { IconoComponent } from '../ui/icono.component';
import {
  alternarModulo,
  mismos,
  moduloLabelKey,
  modulosDe,
  modulosDisponibles,
  preseleccion,
} from './seleccion-modulos';
import type { Eleccion, SeleccionModulos } from './seleccion-modulos';

interface Tarjeta {
  id: string;
  icono: string;
  titulo: string;
  texto: string;
  proximamente: boolean;
  elegida: boolean;
  elegir: () => void;
}

const FIJAS = [
  { modo: 'todos', icono: 'apps', clave: 'ALL_MODULES' },
  { modo: 'nutricion', icono: 'eco', clave: 'NUTRICION' },
  { modo: 'personalizado', icono: 'tune', clave: 'CUSTOM' },
] as const;

/** Chooses a company's business modules: by kind of business, by preset or one by one. The host saves the choice. */
@Component({
  selector: 'app-giro-modulos-picker',
  imports: [BotonDirective, CargandoComponent, IconoComponent, TranslatePipe],
  templateUrl: './giro-modulos-picker.component.html',
})
export class GiroModulosPickerComponent implements OnInit {
  readonly modulosIniciales = input<readonly string[]>();
  readonly giroIdInicial = input<string | null>();
  readonly textoBoton = input('Continuar');
  /** It stands in a card among others, where its button is one of several. */
  readonly enSeccion = input(false, { transform: booleanAttribute });
  readonly confirmado = output<SeleccionModulos>();

  readonly #empresas = inject(EmpresaService);
  readonly #traducciones = inject(TranslateService);
  protected readonly cargando = signal(true);
  protected readonly giros = signal<Giro[]>([]);
  protected readonly seleccion = signal<Eleccion | null>(null);
  protected readonly modulosResueltos = computed(() => modulosDe(this.seleccion()));
  /** The choice differs from the one it began with. */
  readonly cambiada = computed(() => {
    const [seleccion, iniciales] = [this.seleccion(), this.modulosIniciales()];
    return seleccion !== null && !(iniciales && mismos(iniciales, modulosDe(seleccion)));
  });
  protected readonly modulosDisponibles = modulosDisponibles;
  protected readonly moduloLabelKey = moduloLabelKey;

  protected readonly tarjetas = computed<Tarjeta[]>(() => {
    const seleccion = this.seleccion();
    return [
      ...this.giros().map((giro) => ({
        id: giro.id,
        icono: giro.icono || 'category',
        titulo: giro.nombre,
        texto: giro.descripcion,
        proximamente: giro.estado === 'proximamente',
        elegida: seleccion?.modo === 'giro' && seleccion.giro.id === giro.id,
        elegir: () => this.seleccion.set({ modo: 'giro', giro }),
      })),
      ...FIJAS.map(({ modo, icono, clave }) => ({
        id: `fija-${modo}`,
        icono,
        titulo: this.#traduce(`${clave}_TITLE`),
        texto: this.#traduce(`${clave}_DESC`),
        proximamente: false,
        elegida: seleccion?.modo === modo,
        elegir: () =>
          this.seleccion.set(
            modo === 'personalizado' ? { modo, modulos: this.modulosResueltos() } : { modo },
          ),
      })),
    ];
  });

  ngOnInit(): void {
    this.#empresas.getGiros().subscribe({
      next: ({ giros }) => {
        this.giros.set(giros);
        this.cargando.set(false);
        this.seleccion.set(preseleccion(giros, this.modulosIniciales(), this.giroIdInicial()));
      },
      error: () => this.cargando.set(false),
    });
  }

  protected toggleModulo(id: string): void {
    this.seleccion.set({ modo: 'personalizado', modulos: alternarModulo(this.modulosResueltos(), id) });
  }

  protected confirmar(): void {
    const seleccion = this.seleccion();
    this.confirmado.emit({
      modulos: [...this.modulosResueltos()],
      giro_id: seleccion?.modo === 'giro' ? seleccion.giro.id : null,
    });
  }

  #traduce(clave: string): string {
    return String(this.#traducciones.instant(`CONFIGURACION.GIRO_PICKER.${clave}`));
  }
}
