import { leerRecordado } from './remember-me.storage';

export interface SesionGuardada {
  token: string;
  idUser: string;
}

/** The stored session. Token and user id always come from the same place: this tab first, else the remembered copy. */
export function sesionGuardada(): SesionGuardada | null {
  for (const leer of [(clave: string) => sessionStorage.getItem(clave), leerRecordado]) {
    const token = leer('token');
    const idUser = leer('idUser');
    if (token && idUser) return { token, idUser };
  }
  return null;
}
