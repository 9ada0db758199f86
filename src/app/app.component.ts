import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AlertaComponent } from './core/avisos/alerta.component';
import { ConfirmDialogComponent } from './core/avisos/confirm-dialog.component';
import { ImpersonacionBannerComponent } from './core/avisos/impersonacion-banner.component';
import { LoadingCurtainComponent } from './core/avisos/loading-curtain.component';

@Component({
  selector: 'app-root',
  imports: [
    AlertaComponent,
    ConfirmDialogComponent,
    ImpersonacionBannerComponent,
    LoadingCurtainComponent,
    RouterOutlet,
  ],
  template: `
    <app-alerta />
    <app-loading-curtain />
    <app-confirm-dialog />
    <app-impersonacion-banner />
    <router-outlet />
  `,
})
export class AppComponent {}
