/*
 * Adds the linked bank's stylesheet in an effect, so it needs an injection context. Before the
 * effect runs again, and when it is destroyed, the cleanup removes the old link, so sheets don't
 * pile up.
 */
import { effect, inject } from '@angular/core';
import { APP_CONSTS } from '@/core/app-consts';
import { RootContext } from '@/core/root-context';
import { IstitutoService } from '@/core/texts/istituto-service';

/** Shows the colours of a linked bank while one of its customers is logged in. */
export function followBankTheme(): void {
  const { ABI } = inject(APP_CONSTS).ENV;
  const istituto = inject(IstitutoService);
  const rootContext = inject(RootContext);

  effect((onCleanup) => {
    const abi = istituto.getAbi();
    if (rootContext.loggedIn() && abi !== ABI) {
      const link = document.createElement('link');
      link.id = 'bank-theme';
      link.rel = 'stylesheet';
      link.href = `assets/banche/${abi}/${istituto.brandOriginale}/theme.css`;
      // Appended last, it wins over equally specific earlier rules.
      document.head.append(link);
      onCleanup(() => link.remove());
    }
  });
}
