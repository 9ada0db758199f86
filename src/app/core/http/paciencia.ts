import { timeout } from 'rxjs';
import type { MonoTypeOperatorFunction } from 'rxjs';

/** So slow a connection still sends a file: bytes in a millisecond. */
const BYTES_MS = 16;

/** A request that hangs counts as lost: the user gets the screen back and may try again. A large file takes its time. */
export const conPaciencia = <T>(datos?: unknown): MonoTypeOperatorFunction<T> =>
  timeout<T>(15_000 + (datos instanceof Blob ? datos.size / BYTES_MS : 0));
