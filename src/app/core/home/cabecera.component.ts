import { Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { APP_NAME, APP_VERSION } from '../../../settings';
import { descargar } from '../archivos/descargar';
import { AlertService } from '../avisos/alert.service';
import { BotonDirective } from '../ui/boton.directive';
import { IconoComponent } from '../ui/icono.component';
import { nombreDeCaptura, puedeCapturar, tomarCaptura } from './captura';

/** The bar over the module screens: the product, its helpers, and who is signed in. */
@Component({
  selector: 'app-home-cabecera',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  templateUrl: './cabecera.component.html',
  host: { class: 'block h-16 shrink-0 border-b border-borde bg-papel' },
})
export class CabeceraComponent {
  readonly #alerta = inject(AlertService);
  readonly #textos = inject(TranslateService);
  protected readonly appName = APP_NAME;
  protected readonly appVersion = APP_VERSION;

  readonly nombre = input.required<string>();
  readonly menuOculto = input.required<boolean>();
  readonly mostrarMenu = output();
  readonly tutorial = output();
  readonly cuenta = output();
  readonly salir = output();

  protected readonly capturandoPantalla = signal(false);

  async capturarPantalla(): Promise<void> {
    if (this.capturandoPantalla()) return;
    if (!puedeCapturar()) return this.#avisa('MENU.CAPTURE_NOT_SUPPORTED');
    this.capturandoPantalla.set(true);
    try {
      descargar(await tomarCaptura(), nombreDeCaptura());
    } catch (error) {
      // Declining the browser's own question is an answer, not a failure.
      if ((error as DOMException).name !== 'NotAllowedError') this.#avisa('MENU.CAPTURE_ERROR');
    } finally {
      this.capturandoPantalla.set(false);
    }
  }

  #avisa(clave: string): void {
    this.#alerta.setMessageAlert(this.#textos.instant(clave) as string, 'falla');
  }
}
