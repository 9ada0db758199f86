import { HttpErrorResponse } from '@angular/common/http';
import { Component, signal } from '@angular/core';
import type { ComponentFixture } from '@angular/core/testing';
import { TestBed } from '@angular/core/testing';
import { FormField, FormRoot, form, required } from '@angular/forms/signals';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { AlertService } from '../avisos/alert.service';
import { CampoComponent } from '../ui/campo.component';
import { Envio } from './envio';

@Component({
  imports: [CampoComponent, FormField, FormRoot],
  template: `
    <form [formRoot]="forma">
      <app-campo etiqueta="RFC"><input class="entrada" [formField]="forma.rfc" /></app-campo>
      <output>{{ guardar.error() }}</output>
      <button>Guardar</button>
    </form>
  `,
})
class Pantalla {
  readonly pedidas: { clave: string; rfc: string; respuesta: Subject<string> }[] = [];
  readonly hechas: string[] = [];
  readonly guardar = new Envio({
    pide: ({ rfc }: { rfc: string; notas: string }, clave) => {
      const respuesta = new Subject<string>();
      this.pedidas.push({ clave, rfc, respuesta });
      return respuesta;
    },
    hecho: (folio: string) => this.hechas.push(folio),
  });
  readonly forma = form(
    signal({ rfc: 'AAA010101AAA', notas: '' }),
    (campos) => {
      required(campos.rfc);
      required(campos.notas, {
        message: 'Faltan las notas',
        when: ({ valueOf }) => valueOf(campos.rfc) === 'X',
      });
    },
    { submission: this.guardar },
  );
}

const rechazo = (status: number, error: object) => new HttpErrorResponse({ status, error });

describe('Envio', () => {
  let pantalla: ComponentFixture<Pantalla>;
  const texto = (selector: string): string =>
    pantalla.nativeElement.querySelector(selector)?.textContent.trim() ?? '';
  /** The form takes an answer a few promises later. */
  const calma = async (): Promise<void> => {
    await new Promise((sigue) => setTimeout(sigue));
    await pantalla.whenStable();
  };
  const enviar = async (): Promise<void> => {
    pantalla.nativeElement.querySelector('button').click();
    await calma();
  };

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    pantalla = TestBed.createComponent(Pantalla);
    document.body.append(pantalla.nativeElement);
    await pantalla.whenStable();
  });

  it('sends a form once, keeps its key for the retry, and lets no refusal stand in the way', async () => {
    const { pedidas, hechas } = pantalla.componentInstance;
    await enviar();
    await enviar();
    expect(pedidas.length).toBe(1);
    pedidas[0].respuesta.error(rechazo(0, {}));
    await calma();
    expect(texto('output')).toBe('APP.UI.ERROR_ENVIO');

    await enviar();
    expect(texto('output')).toBe('');
    expect(pedidas[1].clave).toBe(pedidas[0].clave);
    pedidas[1].respuesta.error(rechazo(409, { message: 'Ya existe ese RFC', campo: 'body/rfc' }));
    await calma();
    expect([texto('output'), texto('.error')]).toEqual(['', 'Ya existe ese RFC']);

    // The other record may be gone by now: the same data go out again.
    await enviar();
    expect([pedidas.length, texto('.error')]).toEqual([3, '']);
    pedidas[2].respuesta.next('C-7');
    pedidas[2].respuesta.complete();
    await calma();
    expect([hechas, texto('.error')]).toEqual([['C-7'], '']);
  });

  it('drops a second press on the same row only', () => {
    const pedidos: string[] = [];
    const borrar = TestBed.runInInjectionContext(
      () =>
        new Envio({
          pide: (id: string) => {
            pedidos.push(id);
            return new Subject();
          },
          cual: (id) => id,
        }),
    );
    for (const id of ['a', 'b', 'a']) borrar.enviar(id);
    expect(pedidos).toEqual(['a', 'b']);
  });

  it('sends nothing that is wrong, and says so even where the field is not on the screen', async () => {
    const { forma, pedidas } = pantalla.componentInstance;
    forma.rfc().value.set('');
    await enviar();
    expect([texto('.error'), document.activeElement?.tagName]).toEqual(['APP.UI.REGLA.required', 'INPUT']);
    forma.rfc().value.set('X');
    await enviar();
    expect([texto('output'), pedidas.length]).toEqual(['Faltan las notas', 0]);
  });

  it('tells a failure in the toast when the screen has been left', async () => {
    const avisos: string[] = [];
    TestBed.inject(AlertService).getMessageAlert.subscribe((aviso) => avisos.push(aviso));
    await enviar();
    pantalla.destroy();
    pantalla.componentInstance.pedidas[0].respuesta.error(rechazo(409, { message: 'La caja está cerrada' }));
    expect(avisos).toEqual(['La caja está cerrada']);
  });
});
