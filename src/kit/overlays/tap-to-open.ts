import { Injector, Provider, inject } from '@angular/core';
import { TAP_TO_OPEN } from '@/device/link-opener';
import { NotifyService } from './notify-service';

/** What a slow answer leads to opens with the tap that closes the popup. */
export const tapToOpen: Provider = {
  provide: TAP_TO_OPEN,
  useFactory: () => {
    const injector = inject(Injector);
    return () =>
      injector
        .get(NotifyService)
        .ask('generic.pagina.pronta', 'generic.pagina.accanto', 'generic.pagina.apri');
  },
};
