import { Directive, ElementRef, inject } from '@angular/core';

/** What is typed into the field turns to capitals, for codes that know no others. */
@Directive({ selector: 'input[appMayusculas]', host: { class: 'uppercase placeholder:normal-case' } })
export class MayusculasDirective {
  constructor() {
    const entrada = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    // Before anybody else reads the value.
    entrada.addEventListener(
      'input',
      () => {
        const { value, selectionStart, selectionEnd } = entrada;
        const mayusculas = value.toUpperCase();
        if (mayusculas === value) return;
        entrada.value = mayusculas;
        entrada.setSelectionRange(selectionStart, selectionEnd);
      },
      { capture: true },
    );
  }
}
