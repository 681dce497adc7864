import { InjectionToken } from '@angular/core';
import { SelectOption } from '@/kit/fields/select/core-select';

/** All in which a blank bulletin and a printed one differ. */
export interface PostalKind {
  readonly tipologia: 'BIANCO' | 'PREMARCATO';
  readonly name: 'bianco' | 'premarcato';
  /** The fields that the other one lacks. A draft needs them. */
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

/** The server's number for a bulletin that has none in print. */
export const BLANK = 123;
/** Types of those that come printed. */
export const PRINTED: readonly SelectOption[] = ['896', '674'].map((type) => ({ id: type, label: type }));
