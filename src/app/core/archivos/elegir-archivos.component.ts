import {
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../ui/boton.directive';
import { IconoComponent } from '../ui/icono.component';
import { fallaDe, filtroDe } from './revisar-archivo';
import type { Acepta, FallaArchivo } from './revisar-archivo';

/**
 * Takes files by choosing, dropping or pasting, and says clearly why one can't be taken, before anything is sent:
 *
 *     <app-elegir-archivos [acepta]="{ imagen: 5, documento: 10 }" (elegidos)="subir.enviar($event[0])" />
 */
@Component({
  selector: 'app-elegir-archivos',
  styleUrl: './elegir-archivos.component.css',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  host: {
    '[class.encima]': 'encima()',
    '(dragover)': 'arrastrar($event)',
    '(dragleave)': 'encima.set(false)',
    '(drop)': 'soltar($event)',
    '(document:paste)': 'pegar($event)',
  },
  template: `
    <input
      #entrada
      hidden
      type="file"
      [accept]="filtro()"
      [multiple]="multiple()"
      (change)="tomar(entrada.files); entrada.value = ''"
    />
    <button
      type="button"
      class="entrada-archivo"
      appBoton="secundario"
      [disabled]="disabled()"
      [ocupado]="ocupado()"
      (click)="entrada.click()"
    >
      <app-icono nombre="upload_file" />
      {{ texto() || ('APP.ARCHIVO.ELEGIR' | translate) }}
    </button>
    <span class="soltar">{{ 'APP.ARCHIVO.SOLTAR' | translate }}</span>
    @if (falla(); as falla) {
      <p role="alert">{{ falla.clave | translate: falla.datos }}</p>
    }
  `,
})
export class ElegirArchivosComponent {
  readonly acepta = input.required<Acepta>();
  readonly texto = input('');
  readonly multiple = input(false, { transform: booleanAttribute });
  readonly ocupado = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Only those that can be taken. */
  readonly elegidos = output<File[]>();

  protected readonly filtro = computed(() => filtroDe(this.acepta()));
  protected readonly encima = signal(false);
  protected readonly falla = signal<FallaArchivo | null>(null);
  readonly #elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #cerrado = computed(() => this.disabled() || this.ocupado());

  protected arrastrar(evento: DragEvent): void {
    // Without this the browser would open the file in place of the page.
    evento.preventDefault();
    this.encima.set(!this.#cerrado());
  }

  protected soltar(evento: DragEvent): void {
    evento.preventDefault();
    this.encima.set(false);
    void this.tomar(evento.dataTransfer?.files);
  }

  /** A copied picture goes to the first place on the screen that takes files. */
  protected pegar(evento: ClipboardEvent): void {
    const archivos = evento.clipboardData?.files;
    if (!archivos?.length || evento.defaultPrevented || this.#elemento.closest('[inert]')) return;
    evento.preventDefault();
    void this.tomar(archivos);
  }

  protected async tomar(lista: FileList | null | undefined): Promise<void> {
    if (!lista?.length || this.#cerrado()) return;
    const archivos = [...lista].slice(0, this.multiple() ? undefined : 1);
    const fallas = await Promise.all(archivos.map((archivo) => fallaDe(archivo, this.acepta())));
    this.falla.set(fallas.find(Boolean) ?? null);
    const buenos = archivos.filter((_, i) => !fallas[i]);
    if (buenos.length) this.elegidos.emit(buenos);
  }
}
