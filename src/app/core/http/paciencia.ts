import { timeout } from 'rxjs';
import type { MonoTypeOperatorFunction } from 'rxjs';

/** A request that hangs counts as lost: the user gets the screen back and may try again. */
export const conPaciencia = <T>(): MonoTypeOperatorFunction<T> => timeout<T>(15_000);
