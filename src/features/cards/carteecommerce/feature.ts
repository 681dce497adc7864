import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.carteecommerce.attivazione': NoParams;
    'logged.carteecommerce.sblocco': NoParams;
    /** The same screens for customers of the newer service. */
    'logged.carteecommerceNG.attivazione': NoParams;
    'logged.carteecommerceNG.sblocco': NoParams;
  }
}

const parts = ['kastrel-carteecommerce', 'kastrel-carte'];
const activation = {
  load: () =>
    import('./carte-ecommerce-attivazione-controller').then((m) => m.CarteECommerceAttivazioneController),
  parts,
};
const unblocking = {
  load: () => import('./carte-ecommerce-sblocco-controller').then((m) => m.CarteECommerceSbloccoController),
  parts,
};

export const cardProtectionFeature: Feature = {
  states: {
    'logged.carteecommerce.attivazione': { ...activation, url: 'logged/carteecommerce/attivazione' },
    'logged.carteecommerce.sblocco': { ...unblocking, url: 'logged/carteecommerce/sblocco' },
    'logged.carteecommerceNG.attivazione': { ...activation, url: 'logged/carteecommerce-ng/attivazione' },
    'logged.carteecommerceNG.sblocco': { ...unblocking, url: 'logged/carteecommerce-ng/sblocco' },
  },
};
