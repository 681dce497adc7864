import type { DemoPart } from '@/demo/demo-part';
import type { CardlessWithdrawal, WithdrawalStage } from './cardless-withdrawal';

/** The visitor's withdrawal, as the ATM and the server know it. */
interface Pending extends CardlessWithdrawal {
  /** Not 0 once the app has polled the state. The next poll then reports that the cash was paid out. */
  readonly questions: number;
}

interface Request {
  readonly id: number;
  readonly importo: number;
  readonly rapporto: { readonly idRapporto: number };
}

const DONE = { returnCode: 220000 };
const NOTE = 'cardless';

/** Code on the screen of an ATM in Italy, valid for ten minutes. */
function machineCode(): string {
  // "2026-12-29 20:30:00"
  const until = new Date(Date.now() + 600_000).toLocaleString('sv-SE', { timeZone: 'Europe/Rome' });
  return `07731T417${until.replace(/\D/g, '')}${'4f1c9ab2'.repeat(4)}`;
}

export const demo: DemoPart = {
  rules: `
GET    PRELIEVOCARDLESS_VERIFICAPRELIEVI ~/prelievocardless/verificaprelievi prelievocardless-verificaprelievi
GET    PRELIEVOCARDLESS_VALORISUGGERITI ~/prelievocardless/valorisuggeriti prelievocardless-valorisuggeriti
GET    PRELIEVOCARDLESS_RILEVAMENTORAPPORTI ~/prelievocardless/rilevamentorapporti prelievocardless-rilevamentorapporti
POST   PRELIEVOCARDLESS_INFOPRELIEVO ~/prelievocardless/infoprelievo prelievocardless-infoprelievo
POST   PRELIEVOCARDLESS_CONFERMAGENERAZIONE ~/prelievocardless/confermagenerazione prelievocardless-confermagenerazione sent
POST   PRELIEVOCARDLESS_AGGIORNADISPOSITIVA ~/prelievocardless/aggiornadispositiva prelievocardless-fatto
GET    PRELIEVOCARDLESS_CHECKSTATO ~/prelievocardless/checkstato prelievocardless-fatto
PUT    PRELIEVOCARDLESS_CONFERMALETTURA ~/prelievocardless/confermalettura prelievocardless-fatto
`,
  bookings: {
    PRELIEVOCARDLESS: {
      causale: '52',
      origin: '16',
      verb: 'Prelievo senza carta',
      category: 90,
      read: ({ id, importo, rapporto }: Request) => ({
        account: rapporto.idRapporto,
        amount: importo,
        reference: id,
      }),
    },
  },
  answer: ({ url, body }, answer, { notes }) => {
    const pending = notes.get(NOTE) as Pending | undefined;
    const moved = (stato: WithdrawalStage, questions = 0) => {
      const next = { ...pending, stato, questions };
      notes.set(NOTE, next);
      return { ...DONE, ...next, importoErogato: stato === 5 ? pending?.importoRichiesto : null };
    };
    if (url.endsWith('/confermagenerazione')) {
      const { importo: importoRichiesto, ...withdrawal } = body as Request;
      const { id } = answer as Request;
      notes.set(NOTE, { ...withdrawal, id, importoRichiesto, stato: 1, letturaNotifica: 'N' });
    } else if (url.includes('/PRELIEVOCARDLESS/autorizza/')) {
      moved(3);
    } else if (url.endsWith('/aggiornadispositiva')) {
      return moved((body as { readonly stato: WithdrawalStage }).stato);
    } else if (url.includes('/checkstato/')) {
      return moved(pending?.questions ? 5 : 4, 1);
    } else if (url.includes('/confermalettura/')) {
      notes.delete(NOTE);
    } else if (url.endsWith('/verificaprelievi') && pending && pending.stato !== 6) {
      // The bank resets a withdrawal whose code was scanned but that was never approved.
      return moved(pending.stato === 2 ? 1 : pending.stato!);
    }
    return undefined;
  },
  device: { qr: machineCode },
};
