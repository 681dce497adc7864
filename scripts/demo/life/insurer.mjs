import { load } from '../load.mjs';

const { italianIban } = await load('demo/italian-iban');

const PAGES = 'https://istantanee.valmora.example';

/** Parameters of the insurer that sells short policies, such as for a journey, on its own web pages. */
export const insurer = {
  'INSTANTINSURANCE.LISTA.BASEURL': `${PAGES}/polizze`,
  'INSTANTINSURANCE.ACQUISTO.BASEURL': `${PAGES}/acquisto`,
  'INSTANTINSURANCE.ACQUISTO.IBAN': italianIban('07762', '02100', '731090'),
  'INSTANTINSURANCE.ACQUISTO.BENEFICIARIO': 'Valmora Assicurazioni',
  'INSTANTINSURANCE.ACTIONTOINTERCEPT': 'azione=paga',
  'INSTANTINSURANCE.CLOSEACTION': 'azione=chiudi',
  'INSTANTINSURANCE.PDFACTION': '.pdf',
  'INSTANTINSURANCE.SECRETKEY': 'demo',
};
