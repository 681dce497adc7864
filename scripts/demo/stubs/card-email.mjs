const TYPE = 'kastrel.hb.ws.cartacontomodificaemail.cartaContoModificaEmailRichiesta';

export default {
  'cartacontomodificaemail-carte': [
    { 'kastrel.hb.ws.cartaconto.carta': { idCarta: '417001', pan: '0773 **** **** 1145' } },
  ],
  'cartacontomodificaemail-get-richiesta': { [TYPE]: { idRichiesta: 0 } },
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
