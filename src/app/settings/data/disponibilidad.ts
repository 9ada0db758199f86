/** One opening slot of the week; day 0 is Sunday, times are "HH:mm". */
export interface FranjaHorario {
  dia_semana: number;
  hora_inicio: string;
  hora_fin: string;
  activo: boolean;
}

/** A time closed to booking; both ends are local times without a zone. */
export interface BloqueoAgenda {
  id: string;
  fecha_inicio: string;
  fecha_fin: string;
  motivo?: string;
}

export interface ColaboradorReservable {
  id_usuario: string;
  nombre_usuario: string;
  disponible_reserva_publica: boolean;
}
