interface Caja {
  top: number;
  bottom: number;
  left: number;
}

/** Where a floating box goes: under its field, over it where there is no room below, never outside the window. */
export function lugarJunto(
  ancla: Caja,
  { ancho, alto }: { ancho: number; alto: number },
  ventana: { ancho: number; alto: number },
): { top: number; left: number } {
  const separacion = 4;
  const margen = 8;
  const abajo = ancla.bottom + separacion;
  const arriba = ancla.top - separacion - alto;
  const cabe = abajo + alto <= ventana.alto - margen || arriba < margen;
  return {
    top: cabe ? Math.max(margen, Math.min(abajo, ventana.alto - margen - alto)) : arriba,
    left: Math.max(margen, Math.min(ancla.left, ventana.ancho - margen - ancho)),
  };
}
