import { inject } from '@angular/core';
import { ParameterMap } from '@/core/session/parameters';
import { Feature } from '@/domain/feature/feature';
import { OrderActions, OrderOffer, RevokeRequest } from '@/orders/functions/order-actions';
import type { OrderPrefill } from '@/orders/order/order';
import type { Bulletin } from './bulletin';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.mav': OrderPrefill;
    'logged.rav': OrderPrefill;
  }
}

const parts = ['kastrel-payment-mavrav'];

/**
 * What the server needs to print a payment, by the customer's variant of MAV or RAV. The bank's parameters name the
 * variant, because the server reports both variants under one function code.
 */
const KEYS: Readonly<Record<string, (order: Bulletin) => object>> = {
  PAGMAV: ({ id, datiPagamento }) => ({
    dettaglioNsId: id,
    dataIniziale: datiPagamento?.dataScadenza,
    dataFinale: datiPagamento?.dataScadenza,
  }),
  PAGMAVSP: (order) => ({ ...registration(order), ...booked(order) }),
  PAGRAV: (order) => ({ ...booked(order), dettaglioEPId: order.id }),
  PAGRAVSP: (order) => ({ ...booked(order), ...registration(order) }),
};

const booked = ({ datiPagamento }: Bulletin) => ({
  dataIniziale: datiPagamento?.dataPrenotazione,
  dataFinale: datiPagamento?.dataPrenotazione,
});
const registration = ({ datiPagamento }: Bulletin) => ({
  dettaglioSpAnno: datiPagamento?.chiaveQuietanza?.annoInserimento,
  dettaglioSpProgressivo: datiPagamento?.chiaveQuietanza?.progressivoInserimento,
});

export function printKey(kind: 'MAV' | 'RAV') {
  return (order: Bulletin, parameters: ParameterMap): object => {
    const key = KEYS[`${parameters[`DEFAULT.TIPO${kind}`] ?? `PAG${kind}`}`];
    return key ? { codiceRapporto: order.contoAddebito, ...key(order) } : {};
  };
}

/** MAV and RAV payments can't be repeated or saved as one-click operations. */
const outcome = ({ id, contoAddebito, datiPagamento }: Bulletin): OrderOffer => {
  const { annoInserimento, progressivoInserimento } = datiPagamento?.chiaveQuietanza ?? {};
  return {
    ripeti: false,
    oneClick: false,
    stampa: !!(id && contoAddebito && annoInserimento && progressivoInserimento),
  };
};

const actions = (kind: 'MAV' | 'RAV', key: RevokeRequest<Bulletin>['key']): OrderActions<Bulletin> => ({
  stampa: { path: `/${kind.toLowerCase()}/stampa/dettaglio`, key: printKey(kind) },
  revoca: { code: `PAG${kind}SP_ANNULLO`, key },
  outcome,
});

const mav = actions('MAV', ({ contoAddebito, datiPagamento }) => ({
  codiceRapporto: contoAddebito,
  annoInserimento: datiPagamento?.chiaveQuietanza?.annoInserimento,
  progressivoInserimento: datiPagamento?.chiaveQuietanza?.progressivoInserimento,
}));
const rav = actions('RAV', ({ annoInserimento, progressivoInserimento }) => ({
  rav: { annoInserimento, progressivoInserimento },
}));
const ravsp: OrderActions<Bulletin> = {
  ...rav,
  outcome: (order) => ({ ...outcome(order), revoca: order.revocabile }),
};

const view = (name: keyof typeof import('./bulletin-views')) => ({
  load: () => import('./bulletin-views').then((views) => views[name]),
  parts,
});

export const mavRavFeature: Feature = {
  states: {
    'logged.mav': {
      url: 'logged/mav',
      load: () => import('./mav-rav-ctrl').then((m) => m.MavCtrl),
      ahead: () => import('./mav-rav-services').then((m) => () => inject(m.MavServices).getParametri()),
      parts,
    },
    'logged.rav': {
      url: 'logged/rav',
      load: () => import('./mav-rav-ctrl').then((m) => m.RavCtrl),
      ahead: () => import('./mav-rav-services').then((m) => () => inject(m.RavServices).getParametri()),
      parts,
    },
  },
  actions: { PAGMAV: mav, PAGMAVSP: mav, PAGRAV: rav, PAGRAVSP: ravsp },
  views: { PAGMAV: view('mav'), PAGMAVSP: view('mavsp'), PAGRAV: view('rav'), PAGRAVSP: view('ravsp') },
};
