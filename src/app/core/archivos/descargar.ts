/** Hands a file to the browser's downloads. */
export function descargar(archivo: Blob, nombre: string): void {
  const direccion = URL.createObjectURL(archivo);
  const enlace = document.createElement('a');
  enlace.href = direccion;
  enlace.download = nombre;
  document.body.append(enlace);
  enlace.click();
  enlace.remove();
  // The browser reads the address after the click has been handled.
  setTimeout(() => URL.revokeObjectURL(direccion), 2000);
}
