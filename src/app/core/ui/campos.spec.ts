import { Component, signal } from '@angular/core';
import type { ComponentFixture } from '@angular/core/testing';
import { TestBed } from '@angular/core/testing';
import { FormField, form, max, required } from '@angular/forms/signals';
import { provideTranslateService } from '@ngx-translate/core';
import { CampoComponent } from './campo.component';
import { DineroEntradaComponent } from './dinero-entrada.component';
import { FechaHoraComponent } from './fecha-hora.component';
import { InterruptorComponent } from './interruptor.component';
import { NumeroEntradaComponent } from './numero-entrada.component';

@Component({
  imports: [
    CampoComponent,
    DineroEntradaComponent,
    FechaHoraComponent,
    FormField,
    InterruptorComponent,
    NumeroEntradaComponent,
  ],
  template: `
    <app-campo etiqueta="Nombre"><input class="entrada" [formField]="forma.nombre" /></app-campo>
    <app-campo etiqueta="Precio"><app-dinero-entrada [formField]="forma.precio" /></app-campo>
    <app-campo etiqueta="IVA"><app-numero-entrada [formField]="forma.iva" /></app-campo>
    <app-campo etiqueta="Inicio"><app-fecha-hora [formField]="forma.inicio" /></app-campo>
    <app-interruptor etiqueta="Activo" [formField]="forma.activo" />
  `,
})
class Pantalla {
  readonly datos = signal({
    nombre: '',
    precio: 1.2345 as number | null,
    iva: null as number | null,
    inicio: '2026-03-02T09:30',
    activo: false,
  });
  readonly forma = form(this.datos, (campos) => {
    required(campos.nombre);
    max(campos.iva, 100);
  });
}

describe('the fields of a form', () => {
  let pantalla: ComponentFixture<Pantalla>;
  const campo = (etiqueta: string): HTMLInputElement => {
    const rotulo = [...pantalla.nativeElement.querySelectorAll('label')].find((uno: HTMLLabelElement) =>
      uno.textContent?.includes(etiqueta),
    ) as HTMLLabelElement;
    return rotulo.control as HTMLInputElement;
  };
  const nota = (control: HTMLElement): string =>
    document.getElementById(control.getAttribute('aria-describedby') ?? '')?.textContent ?? '';
  const escribir = async (control: HTMLInputElement, texto: string): Promise<void> => {
    control.focus();
    control.value = texto;
    control.dispatchEvent(new Event('input'));
    control.blur();
    await pantalla.whenStable();
  };

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    pantalla = TestBed.createComponent(Pantalla);
    document.body.append(pantalla.nativeElement);
    await pantalla.whenStable();
  });

  it('say what is wrong once the user has been there, and keep nothing that they could not read', async () => {
    const { forma, datos } = pantalla.componentInstance;
    const [nombre, precio, iva] = ['Nombre', 'Precio', 'IVA'].map(campo);
    expect([nombre, precio, iva].map(nota)).toEqual(['', '', '']);
    expect(nombre.getAttribute('aria-required')).toBe('true');

    await escribir(nombre, '');
    await escribir(precio, 'doce');
    await escribir(iva, '150');
    expect([nombre, precio, iva].map(nota)).toEqual([
      'APP.UI.REGLA.required',
      'APP.UI.MONTO_ILEGIBLE',
      'APP.UI.REGLA.max',
    ]);
    expect(precio.getAttribute('aria-invalid')).toBe('true');
    expect(datos()).toMatchObject({ precio: null, iva: null });
    expect(forma().invalid()).toBe(true);

    await escribir(nombre, 'Taladro');
    await escribir(precio, '1250,5');
    await escribir(iva, '16');
    expect(datos()).toMatchObject({ nombre: 'Taladro', precio: 1250.5, iva: 16 });
    expect(precio.value).toBe('1,250.50');
    expect([nota(precio), forma().valid()]).toEqual(['', true]);

    await escribir(precio, 'doce');
    forma().reset({ ...datos(), precio: null });
    await pantalla.whenStable();
    expect([precio.value, nota(precio), forma().valid()]).toEqual(['', '', true]);
  });

  it('leave alone what the user only passes through', async () => {
    const precio = campo('Precio');
    expect(precio.value).toBe('1.23');
    precio.focus();
    precio.blur();
    expect(pantalla.componentInstance.datos().precio).toBe(1.2345);
  });

  it('take a moment only whole, and switch at a press', async () => {
    const { forma, datos } = pantalla.componentInstance;
    const hora = pantalla.nativeElement.querySelector('[type=time]') as HTMLInputElement;
    expect([campo('Inicio').value, hora.value]).toEqual(['02/03/2026', '09:30']);
    await escribir(hora, '');
    expect([datos().inicio, forma.inicio().errors()[0]?.message]).toEqual(['', 'APP.UI.REGLA.fechaHora']);
    await escribir(hora, '18:05');
    expect(datos().inicio).toBe('2026-03-02T18:05');

    campo('Activo').click();
    expect(datos().activo).toBe(true);
  });
});
