import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { exigirToken } from './exigir-token';

/** A REST client each of whose requests sends a user without a session to sign in. */
export abstract class ClienteConSesion {
  readonly #http = inject(HttpClient);
  readonly #exigirToken = exigirToken();

  protected get http(): HttpClient {
    this.#exigirToken();
    return this.#http;
  }
}
