/*
 * Writes the title of a month, week or day in English or, for any other language, Mexican Spanish.
 */
import { diasDeSemana } from './disposicion.ts';

/** The period as a title: "Diciembre 2026", "14 Dic – 20 Dic 2026", "16 Diciembre 2026". */
export function tituloPeriodo(fecha: Date, vista: 'mes' | 'semana' | 'dia', idioma: string): string {
  const local = idioma === 'en' ? 'en-US' : 'es-MX';
  const mes = (dia: Date, month: 'long' | 'short') => {
    // Some locales end short months with a dot or write them in lower case.
    const nombre = dia.toLocaleDateString(local, { month }).replace('.', '');
    return nombre.charAt(0).toUpperCase() + nombre.slice(1);
  };
  if (vista === 'mes') return `${mes(fecha, 'long')} ${fecha.getFullYear()}`;
  if (vista === 'dia') return `${fecha.getDate()} ${mes(fecha, 'long')} ${fecha.getFullYear()}`;
  const semana = diasDeSemana(fecha);
  const [lunes, domingo] = [semana[0]!, semana[6]!];
  // Only the last year is shown: "28 Dic – 3 Ene 2027".
  return `${lunes.getDate()} ${mes(lunes, 'short')} – ${domingo.getDate()} ${mes(domingo, 'short')} ${domingo.getFullYear()}`;
}
