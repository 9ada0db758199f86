/*
 * Turns a company's two colours into a CSS gradient, and an appointment's start and day into
 * Mexican Spanish text.
 */
import { mezclarColor } from '../../core/ui/color.ts';
import { fechaLocal } from '../../core/ui/formatos.ts';
import type { EmpresaAgenda } from '../data/agenda-publica.ts';

/**
 * Six hex digits after the # or nothing: '#fff' fails like null does, and the gradient then takes
 * its fallback colour.
 */
const esColor = (texto: string | null | undefined): texto is string => /^#[0-9a-f]{6}$/i.test(texto ?? '');

/** The band in the company's colours; what is no colour takes the usual one. */
export function headerGradient({ color, colorSecundario }: EmpresaAgenda): string {
  const principal = esColor(color) ? color : '#4482c9';
  const otro = esColor(colorSecundario) ? colorSecundario : '#dceefa';
  return `linear-gradient(135deg, ${mezclarColor(principal, '#000000', 0.42)} 0%, ${mezclarColor(principal, otro, 0.55)} 100%)`;
}

/**
 * The hour is told in the time zone of the machine that runs this.
 */
export const formatHora = (inicio: string): string =>
  new Date(inicio).toLocaleTimeString('es-MX', { hour: '2-digit', minute: '2-digit' });

/** "Viernes, 18 de diciembre" */
export function formatFechaLarga(fecha: string): string {
  const texto = fechaLocal(fecha).toLocaleDateString('es-MX', {
    weekday: 'long',
    day: 'numeric',
    month: 'long',
  });
  return texto.charAt(0).toUpperCase() + texto.slice(1);
}
