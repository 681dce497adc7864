import { HttpContext, HttpContextToken } from '@angular/common/http';

/** Whoever makes the call tells the customer what has become of it: nothing on its way does. */
export const NO_ERROR_POPUP = new HttpContextToken(() => false);

/** The last step of the address is secret: no log holds it. */
export const SECRET_END = new HttpContextToken(() => false);

export const withoutErrorPopup = () => new HttpContext().set(NO_ERROR_POPUP, true);

export const secretEnd = () => new HttpContext().set(SECRET_END, true);
