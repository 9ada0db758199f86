/** A WhatsApp number that the company's online catalogues can offer. */
export interface TelefonoCatalogo {
  id: string;
  /** Digits only, country code included. */
  numero: string;
  etiqueta?: string;
  /** The code sent to the number has been confirmed. */
  verificado: boolean;
}
