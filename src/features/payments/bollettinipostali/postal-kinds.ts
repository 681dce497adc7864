import { InjectionToken } from '@angular/core';
import { SelectOption } from '@/kit/fields/select/core-select';

/** The differences between blank and printed bulletins. */
export interface PostalKind {
  readonly tipologia: 'BIANCO' | 'PREMARCATO';
  readonly name: 'bianco' | 'premarcato';
  /** The fields that only this kind has. Even a draft needs them. */
  readonly fields: readonly ('intestatario' | 'causale' | 'numeroBollettino' | 'tipoDocumento')[];
  readonly cap: string;
}

export const BIANCO: PostalKind = {
  tipologia: 'BIANCO',
  name: 'bianco',
  fields: ['intestatario', 'causale'],
  cap: '[0-9]*',
};
export const PREMARCATO: PostalKind = {
  tipologia: 'PREMARCATO',
  name: 'premarcato',
  fields: ['numeroBollettino', 'tipoDocumento'],
  cap: '[0-9]{5}',
};

export const KIND = new InjectionToken<PostalKind>('PostalKind');

/** Document type that the server uses for a blank bulletin. */
export const BLANK = 123;
/** Document types of printed bulletins. */
export const PRINTED: readonly SelectOption[] = ['896', '674'].map((type) => ({ id: type, label: type }));
