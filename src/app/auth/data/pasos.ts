/** How far the server knows a user's sign-up to be. */
export type PasoOnboarding = 'VERIFY_CONTACT' | 'CREATE_EMPRESA' | 'CREATE_SUCURSAL' | 'COMPLETED';

export type PasoRegistro =
  | 'user_register'
  | 'verify_phone'
  | 'verify_email'
  | 'business_register'
  | 'branch_register'
  | 'modulos_negocio'
  | 'contact_setup';

/** Where an unfinished sign-up goes on. Any other text, and a finished one, has no entry. */
export const ONBOARDING_STEP_TO_WIZARD_STEP = new Map<string | null, PasoRegistro>([
  ['VERIFY_CONTACT', 'verify_phone'],
  ['CREATE_EMPRESA', 'business_register'],
  ['CREATE_SUCURSAL', 'branch_register'],
]);
