export interface TipografiaCatalogo {
  valor: string;
  etiqueta: string;
  familiaCss: string;
  pesos: string;
}

/** The fonts a company can choose for its online shop. */
export const TIPOGRAFIAS_CATALOGO: readonly TipografiaCatalogo[] = [
  { valor: 'sistema', etiqueta: 'Predeterminada del sistema', familiaCss: '', pesos: '' },
  {
    valor: 'inter',
    etiqueta: 'Inter (moderna, neutra)',
    familiaCss: "'Inter', sans-serif",
    pesos: 'wght@400;600;700',
  },
  {
    valor: 'poppins',
    etiqueta: 'Poppins (redondeada, amigable)',
    familiaCss: "'Poppins', sans-serif",
    pesos: 'wght@400;600;700',
  },
  {
    valor: 'montserrat',
    etiqueta: 'Montserrat (elegante, geométrica)',
    familiaCss: "'Montserrat', sans-serif",
    pesos: 'wght@400;600;700',
  },
  {
    valor: 'roboto',
    etiqueta: 'Roboto (clásica, muy legible)',
    familiaCss: "'Roboto', sans-serif",
    pesos: 'wght@400;500;700',
  },
  {
    valor: 'playfair',
    etiqueta: 'Playfair Display (editorial, con serifa)',
    familiaCss: "'Playfair Display', serif",
    pesos: 'wght@400;600;700',
  },
  {
    valor: 'nunito',
    etiqueta: 'Nunito (suave, cercana)',
    familiaCss: "'Nunito', sans-serif",
    pesos: 'wght@400;600;800',
  },
];

/** The chosen font, or null for the system's own. */
export function fuenteCatalogo(valor: string | null | undefined): TipografiaCatalogo | null {
  return TIPOGRAFIAS_CATALOGO.find((fuente) => fuente.valor === valor && fuente.pesos) ?? null;
}

/** Address of the font's stylesheet, or null when none is needed. */
export function urlFuenteCatalogo(valor: string | null | undefined): string | null {
  const fuente = fuenteCatalogo(valor);
  if (!fuente) return null;
  const familia = fuente.familiaCss.split("'")[1].replaceAll(' ', '+');
  return `https://fonts.googleapis.com/css2?family=${familia}:${fuente.pesos}&display=swap`;
}
