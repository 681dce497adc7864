import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';
import { transferActions } from './transfer-actions';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.transfer.sepa': OrderPrefill;
    'logged.transfer.fiscale': OrderPrefill;
    'logged.transfer.giroconto': OrderPrefill;
    'logged.transfer.bir': OrderPrefill;
    'logged.transfer.estero': OrderPrefill;
    'logged.cartaconto.ricaricarica.nuova': OrderPrefill;
    'logged.instant_insurance_payment': OrderPrefill;
  }
}

const parts = ['kastrel-payment-transfer'];
const ahead = () =>
  import('./transfer-sepa-services').then((m) => () => inject(m.TransferSepaServices).getParametri());

const view = (name: keyof typeof import('./transfer-views')) => ({
  load: () => import('./transfer-views').then((views) => views[name]),
});

export const transferFeature: Feature = {
  states: {
    'logged.transfer.sepa': {
      url: 'logged/transfer/sepa',
      load: () => import('./transfer-sepa-ctrl').then((m) => m.TransferSepaCtrl),
      ahead,
      parts,
    },
    'logged.transfer.fiscale': {
      url: 'logged/transfer/fiscale',
      load: () => import('./agevolazione-fiscale-ctrl').then((m) => m.AgevolazioneFiscaleCtrl),
      ahead,
      parts,
    },
    'logged.transfer.giroconto': {
      url: 'logged/transfer/giroconto',
      load: () => import('./giroconto-ctrl').then((m) => m.GirocontoCtrl),
      ahead,
      parts,
    },
    'logged.transfer.bir': {
      url: 'logged/transfer/bir',
      load: () => import('./bonifico-importo-rilevante-ctrl').then((m) => m.BonificoImportoRilevanteCtrl),
      ahead: () =>
        import('./transfer-sepa-services').then((m) => () => inject(m.TransferBirServices).getParametri()),
      parts,
    },
    'logged.transfer.estero': {
      url: 'logged/transfer/estero',
      load: () => import('./bonifico-estero-ctrl').then((m) => m.BonificoEsteroCtrl),
      ahead: () =>
        import('./bonifico-estero-services').then(
          (m) => () => inject(m.BonificoEsteroServices).getParametri(),
        ),
      parts,
    },
    'logged.cartaconto.ricaricarica.nuova': {
      url: 'logged/cartaconto/ricarica-rica/rica',
      load: () => import('./ricarica-rica-ctrl').then((m) => m.RicaricaRicaCtrl),
      ahead: () =>
        import('./transfer-sepa-services').then((m) => () => inject(m.TransferRicaServices).getParametri()),
      parts: [...parts, 'kastrel-ricarica-rica'],
    },
    'logged.instant_insurance_payment': {
      url: 'logged/instant_insurance_payment',
      load: () =>
        import('./instant-insurance-payment-controller').then((m) => m.InstantInsurancePaymentController),
      parts,
    },
  },
  session: { home: () => import('./premium-report').then((m) => m.reportPremium) },
  actions: transferActions,
  views: {
    BONIFICOSEPA: view('ordinario'),
    CARTACONTODISPOCATEGORIE: view('ordinario'),
    BONIFICOFISCALE: view('fiscale'),
    BONIFICOGIRO: view('giroconto'),
    BONIFICOBIR: view('bir'),
    BONIFICOESTERO: { load: () => import('./foreign-views').then((m) => m.estero) },
  },
};
