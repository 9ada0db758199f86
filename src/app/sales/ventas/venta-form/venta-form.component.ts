import { Component } from '@angular/core';

/** Captures and collects a sale. */
@Component({ selector: 'app-venta-form', template: '' })
export class VentaFormComponent {}
