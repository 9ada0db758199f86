import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AlertaComponent } from './core/avisos/alerta.component';
import { ConfirmDialogComponent } from './core/avisos/confirm-dialog.component';
import { LoadingCurtainComponent } from './core/avisos/loading-curtain.component';

@Component({
  selector: 'app-root',
  imports: [AlertaComponent, ConfirmDialogComponent, LoadingCurtainComponent, RouterOutlet],
  template: `
    <app-alerta />
    <app-loading-curtain />
    <app-confirm-dialog />
    <router-outlet />
  `,
})
export class AppComponent {}
