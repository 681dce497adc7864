import { bankBulletinsFeature } from '../kastrel-bollettinibancari/feature';
import { postalBulletinsFeature } from '../kastrel-bollettinipostali/feature';
import { calendarFeature } from '../kastrel-calendario/feature';
import { carTaxFeature } from '../kastrel-bolloaci/feature';
import { standingOrdersFeature } from '../kastrel-bonificiperiodici/feature';
import { budgetFeature } from '../kastrel-budget/feature';
import { cardAccountFeature } from '../kastrel-cartaconto/feature';
import { amexCardFeature } from '../kastrel-carteamex/feature';
import { creditCardsFeature } from '../kastrel-cartecredito/feature';
import { cardProtectionFeature } from '../kastrel-carteecommerce/feature';
import { prepaidCardFeature } from '../kastrel-cartavelmo/feature';
import { billsFeature } from '../kastrel-cbill/feature';
import { calendarioActions } from '../kastrel-domain-model/calendario/calendario-actions';
import { Feature } from '../kastrel-domain-model/feature';
import { rubricaActions } from '../kastrel-domain-model/rubrica/rubrica-actions';
import { fingerprintFeature } from '../kastrel-fingerprint/feature';
import { movementManagementFeature } from '../kastrel-gestione-movimenti/feature';
import { chequesFeature } from '../kastrel-assegni/feature';
import { documentsFeature } from '../kastrel-documenti/feature';
import { paymentsFeature } from '../kastrel-elencopagamenti/feature';
import { homeFeature } from '../kastrel-home/feature';
import { instantInsuranceFeature } from '../kastrel-instant-insurance/feature';
import { mandatesFeature } from '../kastrel-mandatisdd/feature';
import { consentsFeature } from '../kastrel-mascheraconsensi/feature';
import { messagesFeature } from '../kastrel-messaggi/feature';
import { f24Feature } from '../kastrel-payment-f24/feature';
import { oneclickActions } from '../kastrel-orders/oneclick/oneclick-actions';
import { mavRavFeature } from '../kastrel-payment-mavrav/feature';
import { transferFeature } from '../kastrel-payment-transfer/feature';
import { cardlessWithdrawalFeature } from '../kastrel-prelievocardless/feature';
import { profileFeature } from '../kastrel-profile/feature';
import { pushNotificationFeature } from '../kastrel-pushnotification/feature';
import { ribaFeature } from '../kastrel-riba/feature';
import { topUpFeature } from '../kastrel-ricaricacellulare/feature';
import { movementsFeature } from '../kastrel-saldomovimenti/feature';
import { timeDepositFeature } from '../kastrel-timedeposit/feature';
import { tradingFeature } from '../kastrel-trading/feature';
import { policiesFeature } from '../kastrel-assicurazioni/feature';
import { savingsFeature } from '../kastrel-depositirisparmio/feature';
import { loansFeature } from '../kastrel-mutui/feature';
import { wealthFeature } from '../kastrel-patrimonio/feature';
import { investorProfileFeature } from '../kastrel-questionariomifid/feature';
import { securitiesPositionFeature } from '../kastrel-situazionetitoli/feature';
import { expiringSecuritiesFeature } from '../kastrel-titoliinscadenza/feature';
import { phoneCircuitFeature } from '../kastrel-jiffy/feature';
import { phonePaymentsFeature } from '../kastrel-vix/feature';
import { paymentLinksFeature } from '../kastrel-zovuz/feature';
import { handOffFeature } from '../kastrel-products-sale/feature';
import { offersFeature } from '../kastrel-wexa/feature';

/**
 * The features of the session: whoever adds one adds a line here. One with screens before the login stands in
 * `features.ts`.
 */
export const allFeatures: readonly Feature[] = [
  messagesFeature,
  homeFeature,
  movementsFeature,
  movementManagementFeature,
  budgetFeature,
  handOffFeature,
  offersFeature,
  transferFeature,
  mavRavFeature,
  postalBulletinsFeature,
  topUpFeature,
  bankBulletinsFeature,
  ribaFeature,
  carTaxFeature,
  standingOrdersFeature,
  cardAccountFeature,
  creditCardsFeature,
  cardProtectionFeature,
  amexCardFeature,
  prepaidCardFeature,
  cardlessWithdrawalFeature,
  billsFeature,
  mandatesFeature,
  paymentsFeature,
  f24Feature,
  timeDepositFeature,
  tradingFeature,
  wealthFeature,
  securitiesPositionFeature,
  expiringSecuritiesFeature,
  investorProfileFeature,
  savingsFeature,
  policiesFeature,
  loansFeature,
  paymentLinksFeature,
  phoneCircuitFeature,
  phonePaymentsFeature,
  fingerprintFeature,
  pushNotificationFeature,
  profileFeature,
  documentsFeature,
  chequesFeature,
  consentsFeature,
  instantInsuranceFeature,
  calendarFeature,
  { actions: calendarioActions },
  { actions: oneclickActions },
  { actions: rubricaActions },
];
