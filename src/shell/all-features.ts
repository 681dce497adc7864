import { fingerprintFeature } from '@/access/fingerprint/feature';
import { pushNotificationFeature } from '@/access/pushnotification/feature';
import { Feature } from '@/domain/feature/feature';
import { rubricaActions } from '@/domain/rubrica/rubrica-actions';
import { chequesFeature } from '@/features/accounts/assegni/feature';
import { budgetFeature } from '@/features/accounts/budget/feature';
import { calendarioActions } from '@/features/accounts/calendario/calendario-actions';
import { calendarFeature } from '@/features/accounts/calendario/feature';
import { movementManagementFeature } from '@/features/accounts/gestione-movimenti/feature';
import { homeFeature } from '@/features/accounts/home/feature';
import { movementsFeature } from '@/features/accounts/saldomovimenti/feature';
import { cardAccountFeature } from '@/features/cards/cartaconto/feature';
import { prepaidCardFeature } from '@/features/cards/cartavelmo/feature';
import { amexCardFeature } from '@/features/cards/carteamex/feature';
import { creditCardsFeature } from '@/features/cards/cartecredito/feature';
import { cardProtectionFeature } from '@/features/cards/carteecommerce/feature';
import { cardlessWithdrawalFeature } from '@/features/cards/prelievocardless/feature';
import { bankBulletinsFeature } from '@/features/payments/bollettinibancari/feature';
import { postalBulletinsFeature } from '@/features/payments/bollettinipostali/feature';
import { carTaxFeature } from '@/features/payments/bolloaci/feature';
import { standingOrdersFeature } from '@/features/payments/bonificiperiodici/feature';
import { billsFeature } from '@/features/payments/cbill/feature';
import { paymentsFeature } from '@/features/payments/elencopagamenti/feature';
import { f24Feature } from '@/features/payments/f24/feature';
import { mandatesFeature } from '@/features/payments/mandatisdd/feature';
import { mavRavFeature } from '@/features/payments/mavrav/feature';
import { ribaFeature } from '@/features/payments/riba/feature';
import { topUpFeature } from '@/features/payments/ricaricacellulare/feature';
import { transferFeature } from '@/features/payments/transfer/feature';
import { phoneCircuitFeature } from '@/features/people/jiffy/feature';
import { phonePaymentsFeature } from '@/features/people/vix/feature';
import { paymentLinksFeature } from '@/features/people/zovuz/feature';
import { documentsFeature } from '@/features/service/documenti/feature';
import { consentsFeature } from '@/features/service/mascheraconsensi/feature';
import { messagesFeature } from '@/features/service/messaggi/feature';
import { handOffFeature } from '@/features/service/products-sale/feature';
import { profileFeature } from '@/features/service/profile/feature';
import { offersFeature } from '@/features/service/wexa/feature';
import { policiesFeature } from '@/features/wealth/assicurazioni/feature';
import { savingsFeature } from '@/features/wealth/depositirisparmio/feature';
import { instantInsuranceFeature } from '@/features/wealth/instant-insurance/feature';
import { loansFeature } from '@/features/wealth/mutui/feature';
import { wealthFeature } from '@/features/wealth/patrimonio/feature';
import { investorProfileFeature } from '@/features/wealth/questionariomifid/feature';
import { securitiesPositionFeature } from '@/features/wealth/situazionetitoli/feature';
import { timeDepositFeature } from '@/features/wealth/timedeposit/feature';
import { expiringSecuritiesFeature } from '@/features/wealth/titoliinscadenza/feature';
import { tradingFeature } from '@/features/wealth/trading/feature';
import { oneclickActions } from '@/orders/oneclick/oneclick-actions';

/**
 * Features that load with the session. Each new feature needs a line here, or in `features.ts` if it has screens before
 * the login.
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
