export type FormatoHoja = 'carta' | 'a4' | 'legal' | 'personalizado';

/** A design of the PDF editor; its token is the only key to it. */
export interface DisenoPdf {
  token_publico: string;
  nombre: string;
  formato_hoja: FormatoHoja;
  /** In points, 1/72 inch, for every page. */
  ancho_pt: number;
  alto_pt: number;
  /** Of each page the canvas editor's own serialisation. */
  contenido: object[];
}

/** Without a token the server makes a new design. */
export type NuevoDiseno = Omit<DisenoPdf, 'token_publico'> & { token_publico?: string };
