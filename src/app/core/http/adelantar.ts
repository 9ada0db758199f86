declare global {
  /** Asks for the code of screens named in `scripts/adelantar.ts`; see `index.html`. */
  var talvexAdelantar: ((...pantallas: string[]) => void) | undefined;
}

/** Downloads a screen before it is opened, in one go instead of one file after the other. */
export const adelantar = (...pantallas: string[]): void => globalThis.talvexAdelantar?.(...pantallas);
