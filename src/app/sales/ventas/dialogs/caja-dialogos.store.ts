import { Injectable } from '@angular/core';

/** The dialogs that open and close cash shifts. */
@Injectable()
export class CajaDialogosStore {
  abrirModalApertura(): void {
    // Filled in with the shift dialogs.
  }
}
