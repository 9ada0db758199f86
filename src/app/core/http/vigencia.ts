/** Of several runs of one load only the newest may write: overtaken answers, and those to an ended session, are dropped. */
export class Vigencia {
  #ultima = 0;

  /** Starts a run; the returned test tells whether it is still the newest. */
  nueva(): () => boolean {
    const propia = ++this.#ultima;
    return () => propia === this.#ultima;
  }
}
