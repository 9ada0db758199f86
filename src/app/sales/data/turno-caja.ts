/** A cash shift; a branch has at most one open, shared by everybody who sells there. */
export interface TurnoCaja {
  id: string;
  sucursal_id: string;
  sucursal_nombre: string;
  estado: 'abierto' | 'cerrado';
  fecha_apertura: string;
  fecha_cierre: string | null;
  monto_apertura: number;
  /** Cash counted at closing. */
  monto_cierre: number | null;
  /** Opening cash plus the shift's cash sales minus its withdrawals, computed by the server. */
  monto_esperado: number | null;
  /** Counted minus expected: a surplus when positive. */
  diferencia: number | null;
  notas: string | null;
  nombre_usuario: string | null;
  /** False for a shift of an earlier day; while open it blocks the branch's sales. */
  es_de_hoy: boolean;
}

export interface RetiroCaja {
  id: string;
  monto: number;
  motivo: string | null;
  created_at: string;
  nombre_usuario: string | null;
}

export interface FiltrosTurnos {
  estado?: TurnoCaja['estado'];
  usuario_id?: string;
  fecha_inicio?: string;
  fecha_fin?: string;
}

/** An emptied amount goes out as null, which the server refuses: nothing counted is not a count of 0. */
export interface AperturaCaja {
  sucursal_id: string;
  monto_apertura: number | null;
  notas?: string;
}

export interface ConteoCaja {
  monto_cierre: number | null;
  notas?: string;
}
