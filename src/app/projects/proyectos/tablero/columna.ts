import type { EtapaProyecto, Proyecto } from '../../data/proyecto';

/** What a column shows of its projects: a final one nothing until it is unfolded, any other the first `maximo`. */
export function visibleProyectos(
  proyectos: readonly Proyecto[],
  { es_estado_final }: Pick<EtapaProyecto, 'es_estado_final'>,
  expandida: boolean,
  maximo: number,
): readonly Proyecto[] {
  if (expandida) return proyectos;
  return es_estado_final ? [] : proyectos.slice(0, maximo);
}
