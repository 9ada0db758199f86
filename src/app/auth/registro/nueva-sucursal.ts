export interface DatosSucursal {
  nombre: string;
  clave: string;
  moneda: string;
  calle: string;
  ciudad: string;
  estado: string;
  codigo_postal: string;
  pais: string;
}

/** The request for a company's first branch: what was left empty is left out. */
export function nuevaSucursal(datos: DatosSucursal, empresa_id: string, zona: string) {
  const direccion = [datos.calle, datos.ciudad, datos.estado, datos.codigo_postal]
    .filter((parte) => parte.trim())
    .join(', ');
  const { nombre, ...resto } = datos;
  const llenos = Object.fromEntries(Object.entries({ ...resto, direccion }).filter(([, valor]) => valor));
  return { empresa_id, nombre, timezone: zona || 'America/Mexico_City', ...llenos };
}
