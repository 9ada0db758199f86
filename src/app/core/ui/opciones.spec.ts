import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ComponentFixture } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { BuscadorComponent } from './buscador.component';
import { VariasComponent } from './varias.component';

interface Cliente {
  nombre: string;
}

@Component({
  imports: [BuscadorComponent, VariasComponent],
  template: `
    <app-buscador etiqueta="Cliente" [(value)]="cliente" [opciones]="buscar" [etiquetaDe]="nombreDe" />
    <app-varias
      creable
      etiqueta="Categorías"
      [(value)]="categorias"
      [opciones]="['Ferretería', 'Ofertas', 'Jardín']"
      (crea)="creadas.push($event)"
    />
  `,
})
class Pantalla {
  readonly cliente = signal<Cliente | null>({ nombre: 'Ana' });
  readonly categorias = signal<readonly string[]>(['Jardín']);
  readonly creadas: string[] = [];
  readonly preguntas: { texto: string; respuesta: Subject<Cliente[]> }[] = [];
  readonly nombreDe = ({ nombre }: Cliente) => nombre;
  readonly buscar = (texto: string) => {
    const respuesta = new Subject<Cliente[]>();
    this.preguntas.push({ texto, respuesta });
    return respuesta;
  };
}

describe('the list box', () => {
  let pantalla: ComponentFixture<Pantalla>;
  const campo = (nombre: string): HTMLInputElement =>
    pantalla.nativeElement.querySelector(`[aria-label="${nombre}"]`);
  const opciones = (): string[] =>
    [...pantalla.nativeElement.querySelectorAll('[role=option] > :last-child')].map((li) =>
      li.textContent.trim(),
    );
  const calma = async (ms = 0): Promise<void> => {
    await new Promise((sigue) => setTimeout(sigue, ms));
    pantalla.detectChanges();
    await new Promise((sigue) => setTimeout(sigue));
    pantalla.detectChanges();
  };
  const escribir = async (entrada: HTMLInputElement, texto: string): Promise<void> => {
    entrada.focus();
    entrada.value = texto;
    entrada.dispatchEvent(new Event('input'));
    await calma(300);
  };
  const tecla = async (entrada: HTMLInputElement, key: string): Promise<void> => {
    entrada.dispatchEvent(new KeyboardEvent('keydown', { key }));
    await calma();
  };

  beforeEach(async () => {
    HTMLElement.prototype.showPopover ??= () => undefined;
    HTMLElement.prototype.scrollIntoView ??= () => undefined;
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    pantalla = TestBed.createComponent(Pantalla);
    document.body.append(pantalla.nativeElement);
    await calma();
  });

  it('takes nothing from an older answer, and keeps the choice where only half a name was typed', async () => {
    const { cliente, preguntas } = pantalla.componentInstance;
    const entrada = campo('Cliente');
    expect(entrada.value).toBe('Ana');
    await escribir(entrada, 'lu');
    preguntas.at(-1)!.respuesta.next([{ nombre: 'Lucio' }, { nombre: 'Luisa' }]);
    await calma();
    expect(opciones()).toEqual(['Lucio', 'Luisa']);

    await escribir(entrada, 'lui');
    await tecla(entrada, 'Enter');
    expect(cliente()?.nombre).toBe('Ana');
    preguntas.at(-1)!.respuesta.next([{ nombre: 'Luisa' }, { nombre: 'Luis' }]);
    await calma();
    await tecla(entrada, 'ArrowDown');
    await tecla(entrada, 'Enter');
    expect([cliente()?.nombre, entrada.value, opciones().length]).toEqual(['Luis', 'Luis', 0]);

    await escribir(entrada, 'zz');
    entrada.blur();
    await calma();
    expect([cliente()?.nombre, entrada.value]).toEqual(['Luis', 'Luis']);
    await escribir(entrada, '');
    entrada.blur();
    await calma();
    expect(cliente()).toBeNull();
  });

  it('gathers several names, new ones too, and none twice', async () => {
    const { categorias, creadas } = pantalla.componentInstance;
    const entrada = campo('Categorías');
    await escribir(entrada, 'ferre');
    expect(opciones()).toEqual(['Ferretería', 'APP.UI.CREAR']);
    await tecla(entrada, 'Enter');
    await escribir(entrada, 'Remates');
    await tecla(entrada, 'Enter');
    expect([categorias(), creadas]).toEqual([['Jardín', 'Ferretería', 'Remates'], ['Remates']]);
    await escribir(entrada, 'jardin');
    await tecla(entrada, 'Enter');
    expect(categorias().length).toBe(3);
    await escribir(entrada, '');
    await tecla(entrada, 'Backspace');
    expect(categorias()).toEqual(['Jardín', 'Ferretería']);
  });
});
