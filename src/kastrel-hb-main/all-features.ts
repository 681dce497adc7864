import { authFeature } from '../kastrel-auth/feature';
import { bankBulletinsFeature } from '../kastrel-bollettinibancari/feature';
import { postalBulletinsFeature } from '../kastrel-bollettinipostali/feature';
import { carTaxFeature } from '../kastrel-bolloaci/feature';
import { standingOrdersFeature } from '../kastrel-bonificiperiodici/feature';
import { cardAccountFeature } from '../kastrel-cartaconto/feature';
import { billsFeature } from '../kastrel-cbill/feature';
import { Feature } from '../kastrel-domain-model/feature';
import { homeFeature } from '../kastrel-home/feature';
import { mandatesFeature } from '../kastrel-mandatisdd/feature';
import { messagesFeature } from '../kastrel-messaggi/feature';
import { f24Feature } from '../kastrel-payment-f24/feature';
import { mavRavFeature } from '../kastrel-payment-mavrav/feature';
import { transferFeature } from '../kastrel-payment-transfer/feature';
import { ribaFeature } from '../kastrel-riba/feature';
import { topUpFeature } from '../kastrel-ricaricacellulare/feature';
import { movementsFeature } from '../kastrel-saldomovimenti/feature';
import { timeDepositFeature } from '../kastrel-timedeposit/feature';
import { paymentLinksFeature } from '../kastrel-zovuz/feature';
import { mainFeature } from './feature';

/** Whoever adds a feature adds a line here. */
export const allFeatures: readonly Feature[] = [
  authFeature,
  mainFeature,
  messagesFeature,
  homeFeature,
  movementsFeature,
  transferFeature,
  mavRavFeature,
  postalBulletinsFeature,
  topUpFeature,
  bankBulletinsFeature,
  ribaFeature,
  carTaxFeature,
  standingOrdersFeature,
  cardAccountFeature,
  billsFeature,
  mandatesFeature,
  f24Feature,
  timeDepositFeature,
  paymentLinksFeature,
];
