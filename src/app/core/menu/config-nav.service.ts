import { Injectable, signal } from '@angular/core';

export type TabConfiguracion =
  | 'cuenta'
  | 'usuarios'
  | 'permisos'
  | 'notificaciones'
  | 'integraciones'
  | 'empresa'
  | 'personalizacion'
  | 'sucursales'
  | 'tipo-cambio'
  | 'facturacion';

/** Lets another screen choose the tab on which the settings open: call `irA`, then switch to their view. */
@Injectable({ providedIn: 'root' })
export class ConfigNavService {
  /** Used once, when the settings are next entered. */
  readonly pendingTab = signal<TabConfiguracion | null>(null);
  readonly activeTab = signal<TabConfiguracion>('cuenta');

  irA(tab: TabConfiguracion): void {
    this.pendingTab.set(tab);
  }
}
