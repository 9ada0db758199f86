/*
 * Defines the data and rules of the form for a collaborator. formaVacia and formaDe give the
 * starting values for a new and an existing one, and reglasUsuario checks both, with the password
 * required just for the new.
 */
import { email, maxLength, minLength, pattern, required, validate } from '@angular/forms/signals';
import type { SchemaPathTree } from '@angular/forms/signals';
import { TELEFONO_PATTERN } from '../../auth/data/ladas';
import { PASSWORD_MIN, passwordCharsetValidator } from '../../auth/data/password';
import type { UsuarioGestion } from '../data/usuario-gestion';

export const formaVacia = (zona_horaria = '') => ({
  nombre_usuario: '',
  correo: '',
  password: '',
  password2: '',
  lada_code: '52',
  telefono: '',
  zona_horaria,
});
export type FormaUsuario = ReturnType<typeof formaVacia>;

/**
 * Both passwords stay blank, which the rules accept when editing. Missing contact data become
 * empty text, as the inputs need strings.
 */
export const formaDe = (usuario: UsuarioGestion): FormaUsuario => ({
  ...formaVacia(usuario.zona_horaria),
  nombre_usuario: usuario.nombre_usuario,
  correo: usuario.correo ?? '',
  lada_code: usuario.lada_code,
  telefono: usuario.telefono ?? '',
});

const texto = (clave: string) => ({ message: `CONFIGURACION.USUARIOS.${clave}` });

/** A new collaborator has a name and a password; contact data come with his first sign-in, and are edited from then on. */
export const reglasUsuario = (esNuevo: () => boolean) => (campos: SchemaPathTree<FormaUsuario>) => {
  required(campos.nombre_usuario, texto('OBLIGATORIO'));
  maxLength(campos.nombre_usuario, 254);
  email(campos.correo, texto('CORREO_INVALIDO'));
  pattern(campos.telefono, TELEFONO_PATTERN, texto('TELEFONO_INVALIDO'));
  // `when` takes the function itself, so the rule follows if `esNuevo` changes.
  required(campos.password, { ...texto('OBLIGATORIO'), when: esNuevo });
  minLength(campos.password, PASSWORD_MIN, texto('PASSWORD_CORTA'));
  validate(campos.password, (campo) => {
    const falla = passwordCharsetValidator(campo);
    // Adds the message to the failure found; without a failure, the empty result passes through as
    // valid.
    return falla && { ...falla, message: 'VALIDATION.PASSWORD_INVALID' };
  });
  required(campos.password2, { ...texto('OBLIGATORIO'), when: esNuevo });
  // Speaks up once both have text, so a blank one is left to `required`.
  validate(campos.password2, ({ value, valueOf }) =>
    value() && valueOf(campos.password) && value() !== valueOf(campos.password)
      ? { kind: 'distinta', ...texto('NO_COINCIDEN') }
      : null,
  );
};
