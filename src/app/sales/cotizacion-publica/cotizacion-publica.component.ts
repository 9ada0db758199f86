import { DecimalPipe } from '@angular/common';
import { Component, Injector, afterNextRender, computed, inject, signal, viewChild } from '@angular/core';
import type { ElementRef } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { Observable } from 'rxjs';
import { Comando } from '../../core/http/comando';
import { estadoDe, mensajeDe } from '../../core/http/error';
import { conPaciencia } from '../../core/http/paciencia';
import { BotonDirective } from '../../core/ui/boton.directive';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { FechaPipe } from '../../core/ui/formatos.pipes';
import { IconoComponent } from '../../core/ui/icono.component';
import { ImportePipe } from '../../core/ui/importe.component';
import type { CotizacionPublica } from '../data/cotizacion';
import { CotizacionesService } from '../data/cotizaciones.service';
import { tonoCotizacion } from '../data/tono-cotizacion';

type Vista = 'loading' | 'not_found' | 'already_answered' | 'ok';
const CONTESTADAS = ['aceptada', 'rechazada', 'expirada', 'convertida'];

/** What a customer opens from the link of a quote: he reads it and says yes or no, without an account. */
@Component({
  selector: 'app-cotizacion-publica',
  imports: [BotonDirective, DecimalPipe, EtiquetaComponent, FechaPipe, IconoComponent, ImportePipe],
  templateUrl: './cotizacion-publica.component.html',
  styleUrl: './cotizacion-publica.component.css',
})
export class CotizacionPublicaComponent {
  readonly #api = inject(CotizacionesService);
  readonly #respuesta = new Comando();
  readonly #injector = inject(Injector);
  private readonly contestar = viewChild<ElementRef<HTMLElement>>('contestar');
  protected readonly token = inject(ActivatedRoute).snapshot.paramMap.get('token') ?? '';

  protected readonly viewState = signal<Vista>('loading');
  protected readonly cotizacion = signal<CotizacionPublica | null>(null);
  protected readonly saving = this.#respuesta.ocupado;
  /** The answer given now, or found on opening. */
  protected readonly done = signal<'aceptada' | 'rechazada' | null>(null);
  protected readonly errorMsg = signal('');
  protected readonly showRechazo = signal(false);
  protected readonly motivoRechazo = signal('');

  protected readonly respuesta = computed(() => this.done() ?? this.cotizacion()?.estado);
  protected readonly empresa = computed(
    () => this.cotizacion()?.empresa_nombre_comercial || this.cotizacion()?.empresa_nombre || '',
  );
  protected readonly contacto = computed(() => {
    const { empresa_rfc: rfc, empresa_telefono: telefono } = this.cotizacion() ?? {};
    return [rfc && `RFC: ${rfc}`, telefono && `Tel: ${telefono}`].filter(Boolean).join(' · ');
  });
  protected readonly estadoBadge = computed(() => tonoCotizacion(this.cotizacion()?.estado ?? ''));

  constructor() {
    if (!this.token) this.viewState.set('not_found');
    else
      this.#api
        .getPublic(this.token)
        .pipe(conPaciencia())
        .subscribe({
          next: ({ cotizacion }) => {
            const { estado } = cotizacion;
            this.cotizacion.set(cotizacion);
            if (estado === 'aceptada' || estado === 'rechazada') this.done.set(estado);
            this.viewState.set(CONTESTADAS.includes(estado) ? 'already_answered' : 'ok');
          },
          error: () => this.viewState.set('not_found'),
        });
  }

  /** The box stands in its own place at the end, which may be far below what the customer was reading. */
  protected abrirRechazo(): void {
    this.showRechazo.set(true);
    afterNextRender(
      () => {
        const caja = this.contestar()?.nativeElement;
        caja?.querySelector('textarea')?.focus({ preventScroll: true });
        caja?.scrollIntoView({ block: 'end' });
      },
      { injector: this.#injector },
    );
  }

  protected aceptar(): void {
    this.#contestar('aceptada', () => this.#api.aceptarPublic(this.token));
  }

  protected rechazar(): void {
    const motivo = this.motivoRechazo() || undefined;
    this.#contestar('rechazada', () => this.#api.rechazarPublic(this.token, motivo));
  }

  #contestar(respuesta: 'aceptada' | 'rechazada', pide: () => Observable<unknown>): void {
    this.#respuesta
      .correr(() => {
        this.errorMsg.set('');
        return pide().pipe(conPaciencia());
      })
      .subscribe({
        next: () => {
          this.done.set(respuesta);
          this.viewState.set('already_answered');
          scrollTo({ top: 0 });
        },
        error: (error) => this.#onRespuestaError(error),
      });
  }

  #onRespuestaError(error: unknown): void {
    if (estadoDe(error) !== 409)
      return this.errorMsg.set(mensajeDe(error, 'No se pudo procesar tu respuesta. Intenta de nuevo.'));
    // Answered meanwhile, perhaps by a press whose answer was lost: it shows how it stands.
    this.#api.getPublic(this.token).subscribe({
      next: ({ cotizacion }) => {
        this.cotizacion.set(cotizacion);
        this.viewState.set('already_answered');
      },
      error: () => this.viewState.set('not_found'),
    });
  }
}
