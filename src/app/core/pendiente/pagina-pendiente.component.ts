import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in for a page that Talvex doesn't have yet. */
@Component({
  selector: 'app-pagina-pendiente',
  imports: [RouterLink, TranslatePipe],
  template: `
    <main class="grid min-h-dvh place-items-center p-6">
      <section class="max-w-md rounded-lg border border-borde bg-papel p-8 text-center shadow-md">
        <img class="mx-auto mb-5 size-12" src="/assets/logo_talvex.png" alt="" />
        <h1 class="text-xl font-semibold text-tinta">{{ 'APP.PAGE_PENDING_TITLE' | translate }}</h1>
        <p class="mt-2 text-tinta-suave">{{ 'APP.PAGE_PENDING_TEXT' | translate }}</p>
        <div class="mt-6 flex justify-center gap-5 font-medium text-primario-fuerte">
          <button type="button" class="cursor-pointer hover:underline" (click)="lugar.back()">
            {{ 'APP.GO_BACK' | translate }}
          </button>
          <a class="hover:underline" routerLink="/">{{ 'APP.GO_HOME' | translate }}</a>
        </div>
      </section>
    </main>
  `,
})
export class PaginaPendienteComponent {
  protected readonly lugar = inject(Location);
}
