let contexto: AudioContext | undefined;

/** A sine tone whose volume moves exponentially through `volumen`, pairs of a second and a level. Silent without audio. */
function tono(hz: number, inicio: number, volumen: [number, number][], fin: number): void {
  try {
    contexto ??= new AudioContext();
    const desde = contexto.currentTime + inicio;
    const oscilador = new OscillatorNode(contexto, { frequency: hz });
    const ganancia = new GainNode(contexto);
    volumen.forEach(([segundo, nivel], i) =>
      i === 0
        ? ganancia.gain.setValueAtTime(nivel, desde + segundo)
        : ganancia.gain.exponentialRampToValueAtTime(nivel, desde + segundo),
    );
    oscilador.connect(ganancia).connect(contexto.destination);
    oscilador.start(desde);
    oscilador.stop(desde + fin);
  } catch {
    // A browser without audio sells just as well.
  }
}

/** A product went into the document. */
export function sonarAgregado(): void {
  tono(
    880,
    0,
    [
      [0, 0.15],
      [0.12, 0.001],
    ],
    0.12,
  );
}

/** A sale was collected. */
export function sonarExito(): void {
  const campana: [number, number][] = [
    [0, 0.0001],
    [0.02, 0.3],
    [0.25, 0.0001],
  ];
  tono(880, 0, campana, 0.3);
  tono(1318.51, 0.12, campana, 0.3);
}
