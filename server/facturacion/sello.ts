import { X509Certificate, createPrivateKey } from 'node:crypto';
import type { KeyObject } from 'node:crypto';
import { Rechazo } from '../http/rechazo.ts';

/** A digital seal as the tax authority issues it: certificate and key are DER files. */
export interface ArchivosDelSello {
  certificado: Buffer;
  llave: Buffer;
  password: string;
}

export interface Sello {
  rfc: string;
  no_certificado: string;
  vence: string;
}

function leerCertificado(certificado: Buffer): X509Certificate {
  try {
    return new X509Certificate(certificado);
  } catch {
    throw new Rechazo(400, 'El archivo .cer no es un certificado.');
  }
}

function abrirLlave({ llave, password }: ArchivosDelSello): KeyObject {
  try {
    return createPrivateKey({ key: llave, format: 'der', type: 'pkcs8', passphrase: password });
  } catch {
    throw new Rechazo(400, 'No pudimos abrir la llave. Revisa el archivo .key y su contraseña.');
  }
}

/** The number that people know is spelt by the serial number's bytes: "3330…" is "30…". */
function numeroDe({ serialNumber }: X509Certificate): string {
  const numero = Buffer.from(serialNumber, 'hex').toString('latin1');
  return /^\d+$/.test(numero) ? numero : serialNumber;
}

/** What the seal says of itself; one that could not sign an invoice of `rfc` today is refused. */
export function revisarSello(rfc: string, archivos: ArchivosDelSello, ahora = new Date()): Sello {
  const certificado = leerCertificado(archivos.certificado);
  if (!certificado.checkPrivateKey(abrirLlave(archivos)))
    throw new Rechazo(400, 'La llave no corresponde a ese certificado.');

  // A company's certificate names its representative too: "AAA010101AAA / BBBB800101BB1".
  const titular = /^x500UniqueIdentifier=\s*([^\s/]+)/m.exec(certificado.subject)?.[1] ?? '';
  if (titular.toUpperCase() !== rfc)
    throw new Rechazo(400, `El certificado es de ${titular || 'otro RFC'}, no de ${rfc}.`);
  if (certificado.validToDate < ahora) throw new Rechazo(400, 'El certificado ya venció.');
  if (certificado.validFromDate > ahora) throw new Rechazo(400, 'El certificado todavía no es válido.');
  return { rfc, no_certificado: numeroDe(certificado), vence: certificado.validToDate.toISOString() };
}
