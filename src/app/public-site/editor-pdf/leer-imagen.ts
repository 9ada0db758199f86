/** More than any sheet shows of a picture; a telephone's photographs would soon fill a design. */
const MAXIMO_LADO = 2400;

/** The picture as a data URL. Fails when the browser cannot read it. */
export async function leerImagen(archivo: File): Promise<string> {
  const reducida = await reducir(archivo);
  if (reducida) return reducida;
  return new Promise((listo, falla) => {
    const lector = new FileReader();
    lector.onload = () => listo(lector.result as string);
    lector.onerror = () => falla(lector.error as Error);
    lector.readAsDataURL(archivo);
  });
}

async function reducir(archivo: File): Promise<string | null> {
  // A drawing has no size of its own to be reduced.
  if (archivo.type === 'image/svg+xml') return null;
  const foto = await createImageBitmap(archivo);
  const escala = MAXIMO_LADO / Math.max(foto.width, foto.height);
  if (escala >= 1) return null;
  const lienzo = document.createElement('canvas');
  lienzo.width = Math.round(foto.width * escala);
  lienzo.height = Math.round(foto.height * escala);
  lienzo.getContext('2d')!.drawImage(foto, 0, 0, lienzo.width, lienzo.height);
  return lienzo.toDataURL(archivo.type === 'image/jpeg' ? 'image/jpeg' : 'image/png', 0.9);
}
