import { cards } from '../life/customer.mjs';

export default {
  'cartacontomodificaemail-carte': [{ 'kastrel.hb.ws.cartaconto.carta': cards.account }],
  // Here a visitor can try a credential: any six digits do.
  'sso-get-auth': {
    'kastrel.hb.ws.auth.auth': {
      stato: 'Dispositiva',
      tipoPasso: 'Otp',
      'kastrel.hb.ws.auth.infoPassoOtp': {
        otpLength: 6,
        nextTokenRequired: 'false',
        nuovoPinRichiesto: 'false',
      },
    },
  },
};
