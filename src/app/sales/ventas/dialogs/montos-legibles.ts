/** False, with the focus on it, while a form holds an amount that cannot be read: it must not go out as nothing. */
export function montosLegibles(formulario: HTMLFormElement): boolean {
  const ilegible = formulario.querySelector<HTMLElement>('[aria-invalid="true"]');
  ilegible?.focus();
  return !ilegible;
}
