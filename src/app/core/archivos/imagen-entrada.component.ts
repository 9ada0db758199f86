import {
  Component,
  DestroyRef,
  booleanAttribute,
  computed,
  inject,
  input,
  model,
  output,
  signal,
} from '@angular/core';
import { transformedValue } from '@angular/forms/signals';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import { estadoDe, mensajeDe } from '../http/error';
import { ruta } from '../http/ruta';
import { IconoComponent } from '../ui/icono.component';
import { ArchivosService } from './archivos.service';
import type { ArchivoSubido } from './archivos.service';
import { ElegirArchivosComponent } from './elegir-archivos.component';
import { SubidasService } from './subidas.service';

/**
 * A picture, uploaded as soon as it is chosen; its value is the address, "" without one:
 *
 *     <app-campo etiqueta="Logo"><app-imagen-entrada [formField]="forma.logo_url" carpeta="empresa/logo" /></app-campo>
 *
 * The form can't be sent meanwhile, and an answer that comes after it was reset or closed is dropped.
 */
@Component({
  selector: 'app-imagen-entrada',
  styleUrl: './imagen-entrada.component.css',
  imports: [ElegirArchivosComponent, IconoComponent, TranslatePipe],
  template: `
    @if (value() || vista()) {
      <span class="muestra">
        <img [alt]="descripcion()" [src]="vista() || value()" [class.subiendo]="subiendo()" />
        @if (!disabled() && !subiendo()) {
          <button
            type="button"
            [attr.aria-label]="'APP.ARCHIVO.QUITAR_IMAGEN' | translate"
            (click)="quitar()"
          >
            <app-icono nombre="close" />
          </button>
        }
      </span>
    } @else if (icono(); as nombre) {
      <span class="sin-imagen"><app-icono [nombre]="nombre" /></span>
    }
    <div class="min-w-0 grow">
      <app-elegir-archivos
        [acepta]="{ imagen: maximo() }"
        [texto]="(value() ? textoCambiar() : textoElegir()) | translate"
        [disabled]="disabled()"
        [ocupado]="subiendo()"
        (elegidos)="subir($event[0])"
      />
      @if (avance() !== null) {
        <progress
          max="100"
          [value]="avance()"
          [attr.aria-label]="'APP.ARCHIVO.SUBIENDO' | translate: { avance: avance() }"
        ></progress>
      }
      @if (error(); as texto) {
        <p role="alert">{{ texto | translate }}</p>
      }
    </div>
  `,
})
export class ImagenEntradaComponent implements FormValueControl<string> {
  readonly value = model('');
  readonly carpeta = input('inventario/productos');
  /** In MB. */
  readonly maximo = input(5);
  /** Stands in the picture's place while there is none. */
  readonly icono = input('');
  /** What the picture is, where its field alone doesn't say so. */
  readonly descripcion = input('');
  /** Keys of the button's texts. */
  readonly textoElegir = input('APP.ARCHIVO.ELEGIR_IMAGEN');
  readonly textoCambiar = input('APP.ARCHIVO.CAMBIAR_IMAGEN');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly touch = output();

  readonly #archivos = inject(ArchivosService);
  readonly #subidas = inject(SubidasService);
  #subida: Subscription | undefined;
  /** What was uploaded here, and so is nobody else's. */
  #propia: ArchivoSubido | undefined;

  protected readonly avance = signal<number | null>(null);
  protected readonly subiendo = computed(() => this.avance() !== null);
  protected readonly vista = signal('');
  protected readonly error = signal('');
  /** Null while an upload is under way: the field then holds its former value, and an error. */
  readonly #direccion = transformedValue<string, string | null>(this.value, {
    parse: (direccion) =>
      direccion === null
        ? { error: { kind: 'subiendo', message: 'APP.ARCHIVO.SUBIENDO_ESPERA' } }
        : { value: direccion },
    format: (direccion) => direccion,
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#terminar());
  }

  reset(): void {
    this.#terminar();
    this.#propia = undefined;
    this.error.set('');
  }

  protected subir(archivo: File): void {
    this.error.set('');
    this.avance.set(0);
    this.vista.set(URL.createObjectURL(archivo));
    this.#direccion.set(null);
    const antes = this.value();
    this.#subida = this.#subidas
      .subir<ArchivoSubido>(ruta`archivos/upload`, { archivo, carpeta: this.carpeta() })
      .subscribe({
        next: ({ avance, respuesta }) => {
          this.avance.set(avance);
          if (!respuesta) return;
          if (this.value() === antes) this.#poner(respuesta.url, respuesta);
          // The form shows another record by now.
          else this.#terminar();
        },
        error: (error: unknown) => {
          this.error.set(
            estadoDe(error) === 501 ? 'APP.ARCHIVO.SIN_ALMACEN' : mensajeDe(error, 'APP.ARCHIVO.ERROR'),
          );
          this.#direccion.set(this.value());
          this.#terminar();
        },
      });
  }

  protected quitar(): void {
    this.#poner('');
  }

  #poner(direccion: string, subida?: ArchivoSubido): void {
    if (this.#propia) this.#archivos.eliminarImagen(this.#propia).subscribe({ error: () => undefined });
    this.#propia = subida;
    this.#direccion.set(direccion);
    this.touch.emit();
    this.#terminar();
  }

  #terminar(): void {
    this.#subida?.unsubscribe();
    if (this.vista()) URL.revokeObjectURL(this.vista());
    this.vista.set('');
    this.avance.set(null);
  }
}
