/*
 * Draws the explanation below a tool entirely from translations. The tool's name becomes part of
 * the keys, so 'editorPdf' reads 'HERRAMIENTAS.editorPdf.resumen', while headings and the contact
 * link come from the shared 'HERRAMIENTAS.info' section. A new tool therefore needs texts, not
 * code.
 */
import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from '../core/ui/icono.component';

/** What a free tool is for, under the tool itself. */
@Component({
  selector: 'app-info-herramienta',
  imports: [IconoComponent, RouterLink, TranslatePipe],
  template: `
    @let clave = 'HERRAMIENTAS.' + herramienta() + '.';
    <section class="grid gap-6 rounded-lg border border-borde bg-papel p-5 shadow-md sm:p-8">
      <div>
        <h2>{{ 'HERRAMIENTAS.info.sobreTitulo' | translate }}</h2>
        <p class="max-w-[68ch]">{{ clave + 'resumen' | translate }}</p>
      </div>
      <div class="grid gap-6 md:grid-cols-2">
        @for (lista of listas; track lista.titulo) {
          <div>
            <h3>{{ 'HERRAMIENTAS.info.' + lista.titulo | translate }}</h3>
            <ul class="grid gap-2">
              @for (punto of aLista(clave + lista.clave | translate); track punto) {
                <li class="flex gap-2.5">
                  <app-icono class="mt-0.5 text-primario-fuerte" [nombre]="lista.icono" />
                  {{ punto }}
                </li>
              }
            </ul>
          </div>
        }
      </div>
      <p class="text-nota text-tinta-suave">
        {{ 'HERRAMIENTAS.info.actualizadoLabel' | translate }}: {{ clave + 'actualizado' | translate }}
      </p>
      <div class="flex flex-wrap items-center gap-x-6 gap-y-2 rounded-md bg-primario-suave p-4">
        <div class="flex-1 basis-64">
          <p class="font-semibold">{{ 'HERRAMIENTAS.info.ctaTitulo' | translate }}</p>
          <p>{{ 'HERRAMIENTAS.info.ctaDesc' | translate }}</p>
        </div>
        <a class="enlace" routerLink="/" fragment="contacto">{{
          'HERRAMIENTAS.info.ctaFormulario' | translate
        }}</a>
      </div>
    </section>
  `,
  styles: `
    h2 {
      margin-bottom: 0.5rem;
      font-size: 1.25rem;
      font-weight: 700;
    }
    h3 {
      margin-bottom: 0.75rem;
      font-weight: 650;
    }
  `,
})
export class InfoHerramientaComponent {
  /** The tool's section of the texts, such as "editorPdf". */
  readonly herramienta = input.required<string>();

  /**
   * The two columns, in the order shown. titulo is looked up in the shared section and clave in
   * the tool's own, where it should hold a list of sentences. The loop tracks by titulo, so a
   * further column needs a different one.
   */
  protected readonly listas = [
    { titulo: 'puedesTitulo', clave: 'puntos', icono: 'check' },
    { titulo: 'recursosTitulo', clave: 'recursos', icono: 'lightbulb' },
  ];

  /**
   * The translate pipe gives back the key itself, a string, when it finds no text, as before the
   * translations have loaded. Looping over that would draw one item per letter, so anything but an
   * array becomes an empty list.
   */
  protected aLista(textos: unknown): string[] {
    return Array.isArray(textos) ? (textos as string[]) : [];
  }
}
