import { demo as bankBulletins } from '../kastrel-bollettinibancari/demo';
import { demo as postalBulletins } from '../kastrel-bollettinipostali/demo';
import { demo as calendar } from '../kastrel-calendario/demo';
import { demo as carTax } from '../kastrel-bolloaci/demo';
import { demo as standingOrders } from '../kastrel-bonificiperiodici/demo';
import { demo as budget } from '../kastrel-budget/demo';
import { demo as cardAccount } from '../kastrel-cartaconto/demo';
import { demo as amexCard } from '../kastrel-carteamex/demo';
import { demo as creditCards } from '../kastrel-cartecredito/demo';
import { demo as cardProtection } from '../kastrel-carteecommerce/demo';
import { demo as prepaidCard } from '../kastrel-cartavelmo/demo';
import { demo as bills } from '../kastrel-cbill/demo';
import { demo as cheques } from '../kastrel-assegni/demo';
import { demo as documents } from '../kastrel-documenti/demo';
import { demo as payments } from '../kastrel-elencopagamenti/demo';
import { demo as movementManagement } from '../kastrel-gestione-movimenti/demo';
import { demo as home } from '../kastrel-home/demo';
import { demo as instantInsurance } from '../kastrel-instant-insurance/demo';
import { demo as mandates } from '../kastrel-mandatisdd/demo';
import { demo as consents } from '../kastrel-mascheraconsensi/demo';
import { demo as messages } from '../kastrel-messaggi/demo';
import { demo as f24 } from '../kastrel-payment-f24/demo';
import { demo as mavRav } from '../kastrel-payment-mavrav/demo';
import { demo as transfer } from '../kastrel-payment-transfer/demo';
import { demo as cardlessWithdrawal } from '../kastrel-prelievocardless/demo';
import { demo as profile } from '../kastrel-profile/demo';
import { demo as handOff } from '../kastrel-products-sale/demo';
import { demo as riba } from '../kastrel-riba/demo';
import { demo as topUp } from '../kastrel-ricaricacellulare/demo';
import { demo as timeDeposits } from '../kastrel-timedeposit/demo';
import { demo as trading } from '../kastrel-trading/demo';
import { demo as policies } from '../kastrel-assicurazioni/demo';
import { demo as savings } from '../kastrel-depositirisparmio/demo';
import { demo as loans } from '../kastrel-mutui/demo';
import { demo as wealth } from '../kastrel-patrimonio/demo';
import { demo as investorProfile } from '../kastrel-questionariomifid/demo';
import { demo as securitiesPosition } from '../kastrel-situazionetitoli/demo';
import { demo as expiringSecurities } from '../kastrel-titoliinscadenza/demo';
import { demo as offers } from '../kastrel-wexa/demo';
import { demo as phoneCircuit } from '../kastrel-jiffy/demo';
import { demo as phonePayments } from '../kastrel-vix/demo';
import { demo as paymentLinks } from '../kastrel-zovuz/demo';
import type { DemoPart } from '../kastrel-domain-model/demo/demo-part';
import { startDemos } from './start-demos';

/** What the demo answers within a session, in one piece. Who adds a `demo.ts` adds a line here. */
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
