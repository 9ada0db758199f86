import { lookup } from 'node:dns/promises';
import type { LookupAddress } from 'node:dns';
import { BlockList } from 'node:net';
import { Rechazo } from '../http/rechazo.ts';

/** One list for each family: IPv4 addresses would otherwise match the IPv6 ranges that embed them. */
const internas4 = new BlockList();
for (const [red, prefijo] of [
  ['0.0.0.0', 8],
  ['10.0.0.0', 8],
  ['100.64.0.0', 10],
  ['127.0.0.0', 8],
  ['169.254.0.0', 16],
  ['172.16.0.0', 12],
  ['192.0.0.0', 24],
  ['192.0.2.0', 24],
  ['192.88.99.0', 24],
  ['192.168.0.0', 16],
  ['198.18.0.0', 15],
  ['198.51.100.0', 24],
  ['203.0.113.0', 24],
  ['224.0.0.0', 3],
] as const)
  internas4.addSubnet(red, prefijo, 'ipv4');

/** Only 2000::/3 is public, and within it not the tunnels that lead to IPv4 nor the examples. */
const internas6 = new BlockList();
for (const [red, prefijo] of [
  ['::', 3],
  ['4000::', 2],
  ['8000::', 1],
  ['2001::', 23],
  ['2001:db8::', 32],
  ['2002::', 16],
  ['3fff::', 20],
] as const)
  internas6.addSubnet(red, prefijo, 'ipv6');

export const esPublica = ({ address, family }: LookupAddress): boolean =>
  family === 6 ? !internas6.check(address, 'ipv6') : !internas4.check(address, 'ipv4');

/** The address to connect to. A host with any address inside a network is refused whole. */
export async function direccionPublica(url: URL, permitida = esPublica): Promise<LookupAddress> {
  const direcciones = await lookup(url.hostname.replace(/^\[|\]$/g, ''), { all: true }).catch(() => []);
  const [primera] = direcciones;
  if (!primera) throw new Rechazo(502, 'No encontramos ese sitio.');
  if (!direcciones.every(permitida)) throw new Rechazo(400, 'Solo se traen imágenes de sitios públicos.');
  return primera;
}
