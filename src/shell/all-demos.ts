import type { DemoPart } from '@/demo/demo-part';
import { demo as cheques } from '@/features/accounts/assegni/demo';
import { demo as budget } from '@/features/accounts/budget/demo';
import { demo as calendar } from '@/features/accounts/calendario/demo';
import { demo as movementManagement } from '@/features/accounts/gestione-movimenti/demo';
import { demo as home } from '@/features/accounts/home/demo';
import { demo as cardAccount } from '@/features/cards/cartaconto/demo';
import { demo as prepaidCard } from '@/features/cards/cartavelmo/demo';
import { demo as amexCard } from '@/features/cards/carteamex/demo';
import { demo as creditCards } from '@/features/cards/cartecredito/demo';
import { demo as cardProtection } from '@/features/cards/carteecommerce/demo';
import { demo as cardlessWithdrawal } from '@/features/cards/prelievocardless/demo';
import { demo as bankBulletins } from '@/features/payments/bollettinibancari/demo';
import { demo as postalBulletins } from '@/features/payments/bollettinipostali/demo';
import { demo as carTax } from '@/features/payments/bolloaci/demo';
import { demo as standingOrders } from '@/features/payments/bonificiperiodici/demo';
import { demo as bills } from '@/features/payments/cbill/demo';
import { demo as payments } from '@/features/payments/elencopagamenti/demo';
import { demo as f24 } from '@/features/payments/f24/demo';
import { demo as mandates } from '@/features/payments/mandatisdd/demo';
import { demo as mavRav } from '@/features/payments/mavrav/demo';
import { demo as riba } from '@/features/payments/riba/demo';
import { demo as topUp } from '@/features/payments/ricaricacellulare/demo';
import { demo as transfer } from '@/features/payments/transfer/demo';
import { demo as phoneCircuit } from '@/features/people/jiffy/demo';
import { demo as phonePayments } from '@/features/people/vix/demo';
import { demo as paymentLinks } from '@/features/people/zovuz/demo';
import { demo as documents } from '@/features/service/documenti/demo';
import { demo as consents } from '@/features/service/mascheraconsensi/demo';
import { demo as messages } from '@/features/service/messaggi/demo';
import { demo as handOff } from '@/features/service/products-sale/demo';
import { demo as profile } from '@/features/service/profile/demo';
import { demo as offers } from '@/features/service/wexa/demo';
import { demo as policies } from '@/features/wealth/assicurazioni/demo';
import { demo as savings } from '@/features/wealth/depositirisparmio/demo';
import { demo as instantInsurance } from '@/features/wealth/instant-insurance/demo';
import { demo as loans } from '@/features/wealth/mutui/demo';
import { demo as wealth } from '@/features/wealth/patrimonio/demo';
import { demo as investorProfile } from '@/features/wealth/questionariomifid/demo';
import { demo as securitiesPosition } from '@/features/wealth/situazionetitoli/demo';
import { demo as timeDeposits } from '@/features/wealth/timedeposit/demo';
import { demo as expiringSecurities } from '@/features/wealth/titoliinscadenza/demo';
import { demo as trading } from '@/features/wealth/trading/demo';
import { startDemos } from './start-demos';

/**
 * The demo's responses during a session, which load together. Each new `demo.ts` needs a line here, or in
 * `start-demos.ts` if it is needed before the login.
 */
export const allDemos: readonly DemoPart[] = [
  ...startDemos,
  messages,
  home,
  movementManagement,
  budget,
  handOff,
  offers,
  transfer,
  mavRav,
  postalBulletins,
  topUp,
  bankBulletins,
  riba,
  carTax,
  calendar,
  standingOrders,
  cardAccount,
  creditCards,
  cardProtection,
  amexCard,
  prepaidCard,
  cardlessWithdrawal,
  bills,
  mandates,
  payments,
  f24,
  paymentLinks,
  phoneCircuit,
  phonePayments,
  profile,
  documents,
  cheques,
  consents,
  instantInsurance,
  trading,
  wealth,
  securitiesPosition,
  expiringSecurities,
  investorProfile,
  savings,
  policies,
  loans,
  timeDeposits,
];
