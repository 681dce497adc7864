/*
 * Registers five screens for logged-in customers that share one lazily loaded component, and a
 * session task, also loaded on demand, that may hide a menu entry.
 */
import { Feature } from '@/domain/feature/feature';
import type { ParametriVenditaProdotto } from '@/domain/offers/wexa-services';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.web-collaboration': NoParams;
    'logged.products-sale-list': NoParams;
    'logged.products-sale-list-rinnovodocumenti': NoParams;
    /** The product of the offer that the customer accepted. */
    'logged.new-card-atm': { parametriVenditaProdotto?: ParametriVenditaProdotto };
    'logged.wexa.firmadocumenti': NoParams;
  }
}

/**
 * The states differ only in their address. HandOffCtrl finds its texts and token request by state
 * name, so a state added here also needs an entry in HAND_OFFS, or the component fails on
 * creation.
 */
const screen = (url: string) => ({
  url: `logged/${url}`,
  load: () => import('./hand-off-ctrl').then((m) => m.HandOffCtrl),
  parts: ['kastrel-products-sale'],
});

export const handOffFeature: Feature = {
  states: {
    'logged.web-collaboration': screen('web-collaboration'),
    'logged.products-sale-list': screen('products-sale-list'),
    'logged.products-sale-list-rinnovodocumenti': screen('products-sale-list-rinnovodocumenti'),
    'logged.new-card-atm': screen('new-card-atm'),
    'logged.wexa.firmadocumenti': screen('wexa/firmadocumenti'),
  },
  session: { menu: () => import('./hide-signing').then((m) => m.hideSigning) },
};
