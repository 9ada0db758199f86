import { Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from './icono.component';

/** Shows what is being typed into a password field; stands at the field's end, within a box of its size. */
@Component({
  selector: 'app-ver-password',
  imports: [IconoComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="absolute inset-y-0 right-0 w-11 text-tinta-suave hover:text-tinta"
      tabindex="-1"
      [attr.aria-label]="'LOGIN.SHOW_PASSWORD' | translate"
      [attr.aria-pressed]="visible()"
      (click)="alternar()"
    >
      <app-icono [nombre]="visible() ? 'visibility_off' : 'visibility'" />
    </button>
  `,
})
export class VerPasswordComponent {
  readonly campo = input.required<HTMLInputElement>();
  protected readonly visible = signal(false);

  protected alternar(): void {
    this.visible.update((visible) => !visible);
    this.campo().type = this.visible() ? 'text' : 'password';
  }
}
