export const PASSWORD_MIN = 6;

/** Printable ASCII without the blank: what every keyboard can type again. */
export const PASSWORD_CHARSET_PATTERN = /^[!-~]+$/;

/** Field rule for a new password. An empty one passes: where a password is needed, `required` says so. */
export const passwordCharsetValidator = ({ value }: { value: () => string }) =>
  value() && !PASSWORD_CHARSET_PATTERN.test(value()) ? { kind: 'pattern', pattern: true } : null;
