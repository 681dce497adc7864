import { json } from '@/core/session/parameters';

interface Slide {
  readonly img?: { readonly ios?: string; readonly android?: string } | null;
  readonly testoInAlto?: string;
  readonly testoAlCentro?: string;
  readonly testoInBasso?: string;
}

export const TOUR_SETTINGS = { tourPrelogin: json<readonly Slide[]>('PRELOGIN.TOUR', []) };
