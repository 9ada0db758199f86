/** Empty ones let everything pass. */
export interface FiltrosDocumento {
  estado: string;
  sucursal: string;
}

export const pasaDocumento = (
  { estado, sucursal_id }: { estado: string; sucursal_id: string },
  filtros: FiltrosDocumento,
): boolean =>
  (!filtros.estado || estado === filtros.estado) && (!filtros.sucursal || sucursal_id === filtros.sucursal);
