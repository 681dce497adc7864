import { cards } from '../life/customer.mjs';

export default {
  'cartacontomodificaemail-carte': [{ 'kastrel.hb.ws.cartaconto.carta': cards.account }],
  // Requires a one-time password, so that visitors of the demo can try one. Any six digits are accepted.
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
