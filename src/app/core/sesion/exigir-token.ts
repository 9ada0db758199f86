import { inject } from '@angular/core';
import { Router } from '@angular/router';

/** For clients of resources that need a session: without one the user is sent to sign in. The request still goes out
 *  and its failure reaches the caller like any other. */
export function exigirToken(): () => void {
  const router = inject(Router);
  return () => {
    if (!sessionStorage.getItem('token')) void router.navigate(['/login']);
  };
}
