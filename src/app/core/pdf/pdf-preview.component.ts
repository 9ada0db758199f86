import { Component, afterRenderEffect, effect, input, output, signal, viewChild } from '@angular/core';
import type { ElementRef } from '@angular/core';
import { descargar } from '../archivos/descargar';
import { IconoComponent } from '../ui/icono.component';

/** Shows a PDF document held in memory; fills the space its host gives it. */
@Component({
  selector: 'app-pdf-preview',
  imports: [IconoComponent],
  template: `
    @if (direccion()) {
      <iframe #marco class="absolute inset-0 size-full" title="Vista previa PDF"></iframe>
    }
    @if (cargando()) {
      <p class="encima bg-[#94a3b8]/85" role="status">
        <app-icono class="animate-spin text-[32px]!" nombre="autorenew" />
        Generando vista previa…
      </p>
    } @else if (!direccion()) {
      <p class="encima">
        <app-icono class="text-[32px]!" nombre="picture_as_pdf" />
        Sin documento para mostrar
      </p>
    }
    @if (direccion()) {
      <button
        type="button"
        class="absolute right-4 bottom-4 grid size-12 place-items-center rounded-full bg-primario-fuerte text-2xl text-white shadow-lg hover:brightness-110"
        title="Descargar"
        aria-label="Descargar"
        (click)="bajar()"
      >
        <app-icono nombre="download" />
      </button>
    }
  `,
  styles: `
    .encima {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 0.5rem;
      color: var(--color-tinta);
      font-weight: 500;
    }
  `,
  host: { class: 'relative block size-full overflow-hidden rounded-lg bg-[#94a3b8]' },
})
export class PdfPreviewComponent {
  readonly blob = input<Blob | null>(null);
  readonly cargando = input(false);
  readonly nombreArchivo = input('documento.pdf');
  readonly descargar = output();

  protected readonly direccion = signal<string | null>(null);
  protected readonly marco = viewChild<ElementRef<HTMLIFrameElement>>('marco');

  constructor() {
    effect((alCambiar) => {
      const blob = this.blob();
      if (!blob) return this.direccion.set(null);
      // Typed here: whatever type the file came with, the frame shows a PDF and never runs a page.
      const url = URL.createObjectURL(new Blob([blob], { type: 'application/pdf' }));
      this.direccion.set(url);
      alCambiar(() => URL.revokeObjectURL(url));
    });
    // Set by hand: a binding takes frame addresses only past the sanitizer, and this one was made right here.
    afterRenderEffect(() => {
      const marco = this.marco()?.nativeElement;
      if (marco) marco.src = this.direccion() ?? '';
    });
  }

  protected bajar(): void {
    const blob = this.blob();
    if (!blob) return;
    descargar(blob, this.nombreArchivo());
    this.descargar.emit();
  }
}
