import { Component, booleanAttribute, input, model, output } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from '../ui/icono.component';
import { ElegirArchivosComponent } from './elegir-archivos.component';
import { claseDe } from './revisar-archivo';
import type { Acepta } from './revisar-archivo';
import { tamanoLegible } from './tamano';

/**
 * Files that travel with their form, such as a workbook to import; `multiple` takes several:
 *
 *     <app-archivos-entrada [formField]="forma.libro" [acepta]="{ documento: 10, extensiones: ['.xlsx'] }" />
 */
@Component({
  selector: 'app-archivos-entrada',
  imports: [ElegirArchivosComponent, IconoComponent, TranslatePipe],
  host: { class: 'grid gap-2' },
  template: `
    @for (archivo of value(); track archivo) {
      <p class="flex items-center gap-2 rounded-md border border-borde py-1 pl-3 pr-1 text-sm">
        <app-icono
          class="text-tinta-suave"
          [nombre]="claseDe(archivo) === 'imagen' ? 'image' : 'description'"
        />
        <span class="min-w-0 grow truncate font-medium">{{ archivo.name }}</span>
        <span class="shrink-0 text-tinta-suave tabular-nums">{{ tamano(archivo.size) }}</span>
        <button
          type="button"
          class="grid size-9 shrink-0 place-items-center rounded-sm text-tinta-suave hover:text-tinta"
          [attr.aria-label]="'APP.ARCHIVO.QUITAR' | translate: { nombre: archivo.name }"
          [disabled]="disabled()"
          (click)="quitar(archivo)"
        >
          <app-icono nombre="close" />
        </button>
      </p>
    }
    @if (multiple() || !value().length) {
      <app-elegir-archivos
        [acepta]="acepta()"
        [texto]="texto()"
        [multiple]="multiple()"
        [disabled]="disabled()"
        (elegidos)="agregar($event)"
      />
    }
  `,
})
export class ArchivosEntradaComponent implements FormValueControl<readonly File[]> {
  readonly value = model<readonly File[]>([]);
  readonly acepta = input.required<Acepta>();
  readonly texto = input('');
  readonly multiple = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly touch = output();
  protected readonly claseDe = claseDe;
  protected readonly tamano = tamanoLegible;

  protected agregar(archivos: File[]): void {
    this.value.update((previos) => [...previos, ...archivos]);
    this.touch.emit();
  }

  protected quitar(archivo: File): void {
    this.value.update((previos) => previos.filter((otro) => otro !== archivo));
    this.touch.emit();
  }
}
