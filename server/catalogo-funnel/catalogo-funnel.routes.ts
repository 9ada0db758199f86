/*
 * Keeps a company's list of WhatsApp numbers and proves each with a short code sent by SMS. Adding
 * a number stores it unverified, makes a code under the key from llave and sends it; the verify
 * route checks the code under that same key and only then marks the number. Adding an unverified
 * number again reuses its record and sends a new code.
 */
import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { cambiar, crear, eliminar } from '../auditoria/cambiar.ts';
import { MINUTOS_DE_CODIGO, comprobarCodigo, crearCodigo } from '../auth/codigos.ts';
import { gastar } from '../auth/limites.ts';
import { sin } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { inventarios } from '../inventario/inventario.datos.ts';
import { telefonosCatalogo } from './telefonos.datos.ts';
import type { TelefonoGuardado } from './telefonos.datos.ts';

const CIFRAS = 4;
/**
 * Counted per company and not per number, so adding several numbers draws on the same allowance.
 */
const ENVIOS = { maximo: 10, minutos: 60 };
const Id = Type.Object({ id: Type.String() });
const config = { permiso: 'catalogo.funnel.configurar' };
/**
 * The record's id is part of the key, so a code counts only for the number it was made for. Adding
 * the number again keeps the id and therefore the key.
 */
const llave = ({ empresa_id, id }: TelefonoGuardado) => `catalogo:${empresa_id}:${id}`;

/** The WhatsApp numbers that a company's online catalogues offer; each is proved with a code. */
export const catalogoFunnel: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db, buzon } = app;
  const tabla = telefonosCatalogo(db);
  const ver = (telefono: TelefonoGuardado) => sin(telefono, 'empresa_id');
  const hallar = (empresaId: string, id: string) =>
    existente(tabla.de(empresaId, id), 'Ese número ya no está en la lista.');

  api.get('/catalogo-funnel/telefonos', { config }, ({ usuario }) => ({
    telefonos: tabla.lista(usuario.empresa_id).map(ver),
  }));

  api.post(
    '/catalogo-funnel/telefonos',
    {
      config,
      schema: {
        body: Type.Object({
          numero: Type.String({ pattern: '^[0-9]{10,15}$' }),
          etiqueta: Type.Optional(Type.String({ maxLength: 60 })),
        }),
      },
    },
    async ({ usuario, body: { numero, etiqueta } }) => {
      const { empresa_id } = usuario;
      // Only the company's own list is searched, so two companies may each list the same number.
      const [anterior] = tabla.lista(empresa_id, { donde: { numero } });
      // Comes before gastar, so a number that is already proved uses up none of the allowance.
      if (anterior?.verificado) throw new Rechazo(409, 'Ese número ya está en la lista.');
      // Spent before anything is stored or sent: when gastar throws, there is neither a new record
      // nor a message.
      gastar(db, `envio-catalogo:${empresa_id}`, ENVIOS);
      // Whoever lost the code adds the number again.
      const telefono = anterior
        ? cambiar(usuario, 'UPDATE_TELEFONO_CATALOGO', tabla, anterior, { etiqueta })
        : crear(usuario, 'CREATE_TELEFONO_CATALOGO', tabla, {
            id: randomUUID(),
            empresa_id,
            numero,
            etiqueta,
            verificado: false,
          });
      const codigo = await crearCodigo(db, llave(telefono), CIFRAS);
      // The code goes out only in this message; the answer to the request is the record, which
      // does not hold it.
      buzon.enviar({
        medio: 'sms',
        para: `+${numero}`,
        asunto: 'Número de WhatsApp de tu catálogo',
        texto: `Tu código de verificación es ${codigo}. Expira en ${MINUTOS_DE_CODIGO} minutos.`,
      });
      return ver(telefono);
    },
  );

  api.post(
    '/catalogo-funnel/telefonos/:id/verificar',
    { config, schema: { params: Id, body: Type.Object({ code: Type.String({ maxLength: 20 }) }) } },
    async ({ usuario, params, body }) => {
      const telefono = hallar(usuario.empresa_id, params.id);
      const { valido, bloqueado } = await comprobarCodigo(db, llave(telefono), body.code);
      if (valido) {
        // Looked up again because the number may have been deleted while the code was being
        // checked. In that case the request ends with the message of hallar instead of changing a
        // record that is gone.
        const vigente = hallar(usuario.empresa_id, params.id);
        cambiar(usuario, 'VERIFY_TELEFONO_CATALOGO', tabla, vigente, { verificado: true });
        return { verificado: true };
      }
      // A wrong code is an ordinary answer with verificado false, not an error status. Once
      // bloqueado is set, the way on is to add the number again.
      const message = bloqueado
        ? 'Demasiados intentos. Agrega el número otra vez para recibir un código nuevo.'
        : 'Código incorrecto o expirado';
      return { verificado: false, message };
    },
  );

  api.delete('/catalogo-funnel/telefonos/:id', { config, schema: { params: Id } }, ({ usuario, params }) => {
    const telefono = hallar(usuario.empresa_id, params.id);
    // The inventories are cleared before the number is deleted, so none is left pointing at a
    // record that no longer exists. Inventories that use another number are not touched.
    for (const inventario of inventarios(db).lista(usuario.empresa_id))
      if (inventario.numero_whatsapp_id === telefono.id)
        cambiar(usuario, 'UPDATE_INVENTARIO', inventarios(db), inventario, { numero_whatsapp_id: null });
    eliminar(usuario, 'DELETE_TELEFONO_CATALOGO', tabla, telefono);
    return {};
  });
};
