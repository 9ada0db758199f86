/**
 * Keeps the fixed columns of a table side by side at its edges, and marks on which sides something is hidden under
 * them. Gives what ends it.
 */
export function bordesFijos(marco: HTMLElement): () => void {
  const tabla = marco.querySelector('table');
  if (!tabla || typeof ResizeObserver === 'undefined') return () => undefined;

  const medir = (): void => {
    const cabezas = [...tabla.querySelectorAll<HTMLElement>('thead th')];
    for (const [lado, orden] of [
      ['inicio', cabezas],
      ['fin', cabezas.toReversed()],
    ] as const) {
      let ocupado = 0;
      for (const cabeza of orden) {
        if (cabeza.dataset['fija'] !== lado) continue;
        tabla.style.setProperty(`--fija-${cabezas.indexOf(cabeza)}`, `${ocupado}px`);
        ocupado += cabeza.offsetWidth;
      }
    }
    marcar();
  };
  const marcar = (): void => {
    const resto = marco.scrollWidth - marco.clientWidth - marco.scrollLeft;
    marco.toggleAttribute('data-tapa-inicio', marco.scrollLeft > 1);
    marco.toggleAttribute('data-tapa-fin', resto > 1);
  };

  const vigia = new ResizeObserver(medir);
  vigia.observe(marco);
  vigia.observe(tabla);
  marco.addEventListener('scroll', marcar, { passive: true });
  return () => {
    vigia.disconnect();
    marco.removeEventListener('scroll', marcar);
  };
}
