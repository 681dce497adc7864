import { bool, json } from '@/core/session/parameters';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { inFours } from '@/kit/fields/iban/in-fours';

interface Indirizzo {
  readonly tipoVia?: string | null;
  readonly nomeVia?: string | null;
  readonly numeroVia?: string | null;
  readonly cap?: string | null;
  readonly comune?: string | null;
  readonly localita?: string | null;
  readonly provincia?: string | null;
}

export interface DatiCompleti {
  readonly codiceAlias?: string | null;
  readonly cellulare?: string | null;
  readonly email?: string | null;
  readonly modoAutenticazione?: 'FULL' | 'LIGHT' | null;
  readonly telefonoFisso?: { readonly prefisso?: string | null; readonly numero?: string | null } | null;
  readonly indirizzoDomicilio?: Indirizzo | null;
  readonly indirizzoResidenza?: Indirizzo | null;
  /** The accounts, with the addresses for their letters. */
  readonly rapporti?:
    | readonly {
        /** Only current accounts have an IBAN. */
        readonly iban?: string | null;
        readonly indirizzo?: { readonly indirizzo?: string | null; readonly comune?: string | null } | null;
      }[]
    | null;
}

const KEY = 'DATIPERSONALICOMPLETI';

/** The bank's settings for the personal data. */
export const DATA_SETTINGS = {
  blocks: json<readonly string[]>(`${KEY}.DATIGESTITI`, []),
  hasAlias: bool(`${KEY}.MODIFICA_ALIAS`),
  hasPassword: bool(`${KEY}.MOSTRA_CAMBIAPASSWORD`),
  hasBlock: bool(`${KEY}.MOSTRA_BLOCCAUTENTE`),
  hasLoginMode: bool(`${KEY}.MODIFICA_MODALITALOGIN`),
};

/** Whether and how the customer's mobile number is shown. The bank sets this for each customer. */
export const PHONE_SETTINGS = {
  isCredential: bool('CREDENZIALE_NUMERO_VERDE_ABILITATA'),
  shownAsCredential: bool('DEFAULT.DATIPERSONALI.MODIFICACELL_SE_NUMVERDE'),
  shownElse: bool('DEFAULT.DATIPERSONALI.VISUALIZZA_CELLULARE'),
  isMasked: bool('DATIPERSONALI.MASCHERA_CELL'),
};

const READABLE = 5;

/** The first digits stay readable, so that the customer recognises the number. */
export const maskPhone = (phone: string): string => phone.slice(0, READABLE).padEnd(phone.length, '*');

const together = (...parts: readonly (string | null | undefined)[]) => parts.filter(Boolean).join(' ');

function inOneLine(address: Indirizzo | null | undefined): string {
  const { tipoVia, nomeVia, numeroVia, cap, comune, localita, provincia } = address ?? {};
  const place = together(cap, comune, localita, provincia && `(${provincia})`);
  return [together(tipoVia, nomeVia, numeroVia), place].filter(Boolean).join(', ');
}

/** Data that the customer can see on this screen, but not change. */
export function personalRows(
  data: DatiCompleti,
  { blocks, hasLoginMode }: { readonly blocks: readonly string[]; readonly hasLoginMode: boolean },
): readonly DetailRow[] {
  const form = 'profilo.account.form';
  const block = (name: string, label: string, value: string): DetailRow => ({
    label: `${form}.${label}`,
    value,
    hidden: !blocks.includes(name),
  });
  const { modoAutenticazione, telefonoFisso, rapporti } = data;
  return [
    {
      label: `${form}.modalitaLogin`,
      value: modoAutenticazione && `${form}.${modoAutenticazione.toLowerCase()}`,
      format: 'key',
      hidden: !hasLoginMode,
    },
    block('INDIRIZZODOMICILIO', 'domicilio', inOneLine(data.indirizzoDomicilio)),
    block('INDIRIZZORESIDENZA', 'residenza', inOneLine(data.indirizzoResidenza)),
    block('NUMEROFISSO', 'telefonofisso', together(telefonoFisso?.prefisso, telefonoFisso?.numero)),
    {
      label: `${form}.indirizzocorrispondenzaconti`,
      heading: true,
      hidden: !blocks.includes('INDIRIZZORAPPORTO'),
    },
    ...(rapporti ?? []).map(({ iban, indirizzo }): DetailRow => ({
      label: inFours(iban) || '-',
      value: [indirizzo?.indirizzo, indirizzo?.comune].filter(Boolean).join(', '),
      hidden: !blocks.includes('INDIRIZZORAPPORTO'),
    })),
  ];
}
