import { Component, DestroyRef, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from '../../core/ui/icono.component';

const SLIDE_DURATION = 5000;

/** What is coming to Talvex, one thing at a time. */
@Component({
  selector: 'app-carrusel',
  imports: [IconoComponent, TranslatePipe],
  templateUrl: './carrusel.component.html',
  styleUrl: './carrusel.component.css',
})
export class CarruselComponent {
  protected readonly slides = [
    {
      icono: 'smartphone',
      insignia: 'Próximamente',
      titulo: 'Aplicación móvil',
      texto:
        'Gestiona ventas, inventario y reportes desde cualquier lugar con nuestra app nativa para iOS y Android.',
    },
    {
      icono: 'cloud_off',
      insignia: 'En desarrollo',
      titulo: 'Modo sin conexión',
      texto:
        'Sigue operando sin internet. Tus ventas e inventario se sincronizan automáticamente al reconectarte.',
    },
    {
      icono: 'people_alt',
      insignia: 'Próximamente',
      titulo: 'CRM integrado',
      texto:
        'Historial completo de clientes y proveedores, seguimiento de interacciones y comunicación centralizada.',
    },
    {
      icono: 'table_chart',
      insignia: 'En desarrollo',
      titulo: 'Importación desde Excel',
      texto: 'Carga tu catálogo completo desde hojas de cálculo. Compatible con archivos .xlsx y .csv.',
    },
    {
      icono: 'hub',
      insignia: 'Roadmap',
      titulo: 'Integraciones',
      texto:
        'Conecta con plataformas de e-commerce, facturación electrónica SAT, pasarelas de pago y mucho más.',
    },
  ];
  protected readonly currentSlide = signal(0);
  #timer: ReturnType<typeof setInterval> | undefined;

  constructor() {
    this.startCarousel();
    inject(DestroyRef).onDestroy(() => this.stopCarousel());
  }

  protected goTo(indice: number): void {
    this.stopCarousel();
    this.currentSlide.set(indice);
    this.startCarousel();
  }

  startCarousel(): void {
    this.#timer = setInterval(
      () => this.currentSlide.update((actual) => (actual + 1) % this.slides.length),
      SLIDE_DURATION,
    );
  }

  stopCarousel(): void {
    clearInterval(this.#timer);
  }
}
