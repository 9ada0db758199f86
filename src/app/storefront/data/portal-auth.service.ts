import { Injectable } from '@angular/core';

/** A company's customer, as the portal and the online shops know them. */
export interface ClientePortal {
  id: string;
  nombre: string;
  email: string;
  telefono?: string;
  portal_notif_email?: boolean;
}

export interface SesionPortal {
  token: string;
  cliente: ClientePortal;
}

/** The session of a company's customer: one for the portal and every online shop, shared by all tabs. */
@Injectable({ providedIn: 'root' })
export class PortalAuthService {
  guardarSesion({ token, cliente }: SesionPortal): void {
    localStorage.setItem('portal_token', token);
    localStorage.setItem('portal_cliente', JSON.stringify(cliente));
  }

  completarLoginGoogle(token: string, cliente: ClientePortal): void {
    this.guardarSesion({ token, cliente });
  }

  logout(): void {
    localStorage.removeItem('portal_token');
    localStorage.removeItem('portal_cliente');
  }

  token(): string | null {
    return localStorage.getItem('portal_token');
  }

  isLoggedIn(): boolean {
    return !!this.token();
  }

  getClienteActual(): ClientePortal | null {
    try {
      return JSON.parse(localStorage.getItem('portal_cliente') ?? 'null') as ClientePortal | null;
    } catch {
      return null;
    }
  }

  /** Only a staff user signed in in this tab counts, not a remembered one. */
  haySesionStaff(): boolean {
    return !!sessionStorage.getItem('token');
  }
}
