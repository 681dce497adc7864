/** What the server asks of a new credential. */
export interface CredentialPolicy {
  /** Rules joined by ",", each "type:count:flag"; the flag "0" forbids the type, any other asks for `count`. */
  readonly regoleComposizione?: string | null;
  readonly lunghezzaMinima: number;
  readonly lunghezzaMassima: number;
}

const CHARACTERS: Readonly<Record<string, string>> = {
  alphaUC: 'A-Z',
  alphaLC: 'a-z',
  digit: '0-9',
  punct: String.raw`,;\.:\-\*\+_òàùèéì`,
  special: '!@#$%^&?',
};

/** The pattern of a valid credential. Rules of a type the app does not know are left to the server. */
export function regexGen(compositionRules: string, minimum: number, maximum: number): string {
  let required = '';
  let forbidden = '';
  for (const rule of compositionRules.split(',')) {
    const [type = '', count, flag] = rule.split(':');
    const characters = CHARACTERS[type];
    if (characters && flag === '0') {
      forbidden += characters;
    } else if (characters && Number(count) > 0) {
      required += `(?=${`.*[${characters}]`.repeat(Number(count))})`;
    }
  }
  // What is forbidden takes up the whole value: it stands once, and last.
  return `(?=^.{${minimum},${maximum}}$)${required}${forbidden && `^([^${forbidden}]*)$`}`;
}

/** The pattern for the field of a new credential; none where the server states no rules. */
export function transformResponsePassword(policy: CredentialPolicy | null | undefined): {
  readonly regexp?: string;
} {
  return typeof policy?.regoleComposizione === 'string'
    ? { regexp: regexGen(policy.regoleComposizione, policy.lunghezzaMinima, policy.lunghezzaMassima) }
    : {};
}
