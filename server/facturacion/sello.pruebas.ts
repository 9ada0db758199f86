import { createSign, generateKeyPairSync } from 'node:crypto';
import type { ArchivosDelSello } from './sello.ts';

const tlv = (tipo: number, ...partes: Buffer[]): Buffer => {
  const datos = Buffer.concat(partes);
  const largo = datos.length < 128 ? [datos.length] : [0x82, datos.length >> 8, datos.length & 255];
  return Buffer.concat([Buffer.from([tipo, ...largo]), datos]);
};
const secuencia = (...partes: Buffer[]) => tlv(0x30, ...partes);
const oid = (hex: string) => tlv(0x06, Buffer.from(hex, 'hex'));
const texto = (valor: string) => tlv(0x0c, Buffer.from(valor));
const fecha = (dia: string) => tlv(0x18, Buffer.from(`${dia.replaceAll('-', '')}000000Z`));

const NOMBRE = '550403';
const IDENTIFICADOR = '55042d';
const SHA256_CON_RSA = '2a864886f70d01010b';

/** A digital seal that the tax authority might have issued; it signs itself. */
export function selloDePrueba(
  rfc: string,
  { desde = '2020-01-01', hasta = '2999-01-01', password = 'llave-2026' } = {},
): ArchivosDelSello {
  const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  const atributo = (tipo: string, valor: string) => tlv(0x31, secuencia(oid(tipo), texto(valor)));
  const nombre = secuencia(
    atributo(NOMBRE, 'Empresa de prueba'),
    atributo(IDENTIFICADOR, `${rfc} / XAXX010101000`),
  );
  const algoritmo = secuencia(oid(SHA256_CON_RSA), tlv(0x05));
  const contenido = secuencia(
    tlv(0xa0, tlv(0x02, Buffer.from([2]))),
    tlv(0x02, Buffer.from('30001000000500003416')),
    algoritmo,
    nombre,
    secuencia(fecha(desde), fecha(hasta)),
    nombre,
    publicKey.export({ type: 'spki', format: 'der' }),
  );
  const firma = createSign('sha256').update(contenido).sign(privateKey);
  return {
    certificado: secuencia(contenido, algoritmo, tlv(0x03, Buffer.from([0]), firma)),
    llave: privateKey.export({
      type: 'pkcs8',
      format: 'der',
      cipher: 'aes-256-cbc',
      passphrase: password,
    }),
    password,
  };
}
