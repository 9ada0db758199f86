import type { Empresa } from '../empresa/empresa.ts';
import { TINTA, colorDe, legible } from '../ui/color.ts';

/** A company's colours as the page's tokens. The second one lies behind ink, so a dark choice is lightened. */
export function coloresDe(empresa: Empresa | null): Record<string, string> {
  const primario = colorDe(empresa?.color_primario);
  const secundario = colorDe(empresa?.color_secundario);
  return {
    ...(primario && { '--color-primario': primario }),
    ...(secundario && { '--color-secundario': legible(secundario, TINTA, '#ffffff') }),
  };
}
