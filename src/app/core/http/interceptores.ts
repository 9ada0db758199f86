import { withInterceptors } from '@angular/common/http';
import { authInterceptor } from './auth.interceptor';
import { portalInterceptor } from './portal.interceptor';

/** What every request to our server passes through, whichever way it travels. */
export const interceptores = () => withInterceptors([authInterceptor, portalInterceptor]);
