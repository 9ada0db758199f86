import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { Router } from '@angular/router';

/**
 * A REST client of a resource that needs a session: without one each request sends the user to sign in. It still goes
 * out, and its failure reaches the caller like any other.
 */
export abstract class ClienteConSesion {
  readonly #http = inject(HttpClient);
  readonly #router = inject(Router);

  protected get http(): HttpClient {
    if (!sessionStorage.getItem('token')) void this.#router.navigate(['/login']);
    return this.#http;
  }
}
