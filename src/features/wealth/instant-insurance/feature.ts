import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.instant_insurance_elenco_polizze': NoParams;
    'logged.instant_insurance_sottoscrivi_polizza': NoParams;
    'logged.impostazionenetinsurance': NoParams;
  }
}

const parts = ['kastrel-instant-insurance'];

const pages = (url: string) => ({
  url: `logged/${url}`,
  load: () => import('./instant-insurance-controller').then((m) => m.InstantInsuranceController),
  parts,
});

export const instantInsuranceFeature: Feature = {
  states: {
    'logged.instant_insurance_elenco_polizze': pages('instant_insurance_elenco_polizze'),
    'logged.instant_insurance_sottoscrivi_polizza': pages('instant_insurance_sottoscrivi_polizza'),
    'logged.impostazionenetinsurance': {
      url: 'logged/impostazionenetinsurance',
      load: () => import('./instant-insurance-settings').then((m) => m.InstantInsuranceSettings),
      parts,
    },
  },
};
