import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ruta } from '../../core/http/ruta';

/** The company's digital seal as far as the server tells of it. */
export interface CertificadoCsd {
  rfc: string;
  no_certificado?: string;
  /** The invoicing provider knows it: invoices can be stamped. */
  sincronizado_pac: boolean;
}

@Injectable({ providedIn: 'root' })
export class FacturacionCsdService {
  readonly #http = inject(HttpClient);

  getCsd() {
    return this.#http.get<{ csd: CertificadoCsd | null }>(ruta`facturacion/csd`);
  }

  registrarCsd(rfc: string, certificado: File, llave: File, password: string) {
    const formulario = new FormData();
    formulario.append('rfc', rfc);
    formulario.append('password', password);
    formulario.append('certificado', certificado, certificado.name);
    formulario.append('llave', llave, llave.name);
    return this.#http.post<{ csd: CertificadoCsd }>(ruta`facturacion/csd`, formulario);
  }

  sincronizarCsd() {
    return this.#http.post<{ csd: CertificadoCsd }>(ruta`facturacion/csd/sincronizar`, {});
  }
}
