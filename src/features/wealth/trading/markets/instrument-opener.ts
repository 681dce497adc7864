import { inject } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import { InstrumentKind, KINDS } from './instrument-kind';
import type { Listed } from './quote';

/** Returns a function that opens the page of a row's instrument. Call it while the component is created. */
export function instrumentOpener(): (kind: InstrumentKind, row: Listed) => void {
  const navigation = inject(Navigation);
  return (kind, { mercato, codice, desc, codiceIsin }) =>
    void navigation.navigateTo(KINDS[kind].page, { item: { kind, mercato, codice, desc, codiceIsin } });
}
