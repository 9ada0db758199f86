import { effect, inject } from '@angular/core';
import { EmpresaContextService } from '../empresa/empresa-context.service';
import { coloresDe } from './colores-empresa';

/** While the dashboard is open the whole page wears the company's colours and is marked for a nutrition practice. */
export function vestirPagina(): void {
  const { empresa, modoNutricion } = inject(EmpresaContextService);
  const pagina = document.documentElement;
  effect((alCambiar) => {
    const colores = coloresDe(empresa());
    for (const [nombre, color] of Object.entries(colores)) pagina.style.setProperty(nombre, color);
    alCambiar(() => Object.keys(colores).forEach((nombre) => pagina.style.removeProperty(nombre)));
  });
  effect((alCambiar) => {
    if (!modoNutricion()) return;
    pagina.dataset['vertical'] = 'nutricion';
    alCambiar(() => delete pagina.dataset['vertical']);
  });
}
