import { HttpContext, HttpContextToken } from '@angular/common/http';

/** The caller shows errors itself, so interceptors open no popup. */
export const NO_ERROR_POPUP = new HttpContextToken(() => false);

/** The last part of the address is secret and must not be logged. */
export const SECRET_END = new HttpContextToken(() => false);

export const withoutErrorPopup = () => new HttpContext().set(NO_ERROR_POPUP, true);

export const secretEnd = () => new HttpContext().set(SECRET_END, true);
