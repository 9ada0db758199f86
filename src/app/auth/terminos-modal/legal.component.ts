import { Component, computed, model, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../core/ui/boton.directive';
import { DialogoComponent } from '../../core/ui/dialogo.component';
import { PestanasComponent } from '../../core/ui/pestanas.component';

export type PestanaLegal = 'terminos' | 'privacidad';

const TEXTOS = {
  terminos: {
    titulo: 'LEGAL.TERMS_TITLE',
    intro: 'LEGAL.TERMS_INTRO',
    secciones: [
      'objeto',
      'servicios',
      'propiedadDatos',
      'respaldos',
      'migracion',
      'soporte',
      'cancelacion',
      'facturacionSat',
      'usuariosPermisos',
      'disponibilidad',
      'modificaciones',
      'leyAplicable',
      'contacto',
    ].map((clave) => `LEGAL.TERMS_SECTIONS.${clave}`),
  },
  privacidad: {
    titulo: 'LEGAL.PRIVACY_TITLE',
    intro: 'LEGAL.PRIVACY_INTRO',
    secciones: [
      'responsable',
      'datosRecabados',
      'finalidades',
      'googleLogin',
      'datosSistema',
      'compartirTerceros',
      'derechosArco',
      'cookies',
      'seguridad',
      'cambios',
      'contacto',
    ].map((clave) => `LEGAL.PRIVACY_SECTIONS.${clave}`),
  },
};

@Component({
  selector: 'app-legal',
  imports: [BotonDirective, DialogoComponent, PestanasComponent, TranslatePipe],
  template: `
    <app-dialogo tamano="lg" [titulo]="textos().titulo | translate" (cerrar)="cerrar.emit()">
      <app-pestanas
        class="sticky top-0 bg-papel"
        [pestanas]="[
          { id: 'terminos', titulo: 'LEGAL.TAB_TERMS' | translate },
          { id: 'privacidad', titulo: 'LEGAL.TAB_PRIVACY' | translate },
        ]"
        [activa]="tab()"
        (activaChange)="tab.set($any($event))"
      />
      <div class="mt-4 grid gap-5 leading-relaxed">
        <p class="text-sm text-tinta-suave">{{ 'LEGAL.UPDATED' | translate }}</p>
        <p>{{ textos().intro | translate }}</p>
        @for (seccion of textos().secciones; track seccion) {
          <section>
            <h3 class="font-semibold">{{ seccion + '.title' | translate }}</h3>
            <p class="mt-1 text-tinta-suave">{{ seccion + '.body' | translate }}</p>
          </section>
        }
      </div>
      <ng-container pie>
        <button type="button" appBoton="secundario" (click)="cerrar.emit()">
          {{ 'LEGAL.CLOSE' | translate }}
        </button>
      </ng-container>
    </app-dialogo>
  `,
})
export class LegalComponent {
  readonly tab = model.required<PestanaLegal>();
  readonly cerrar = output();
  protected readonly textos = computed(() => TEXTOS[this.tab()]);
}
