/** The server's rules for a new credential. */
export interface CredentialPolicy {
  /**
   * Rules joined by ",", each "type:count:flag". Flag "0" forbids the type, any other requires at least `count` of it.
   */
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

/** Regular expression for a valid credential. Rules with unknown types are left to the server. */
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
  // The part for forbidden characters matches the whole value, so it stands once, and last.
  return `(?=^.{${minimum},${maximum}}$)${required}${forbidden && `^([^${forbidden}]*)$`}`;
}

/** The pattern for the field of a new credential. Empty if the server sends no rules. */
export function transformResponsePassword(policy: CredentialPolicy | null | undefined): {
  readonly regexp?: string;
} {
  return typeof policy?.regoleComposizione === 'string'
    ? { regexp: regexGen(policy.regoleComposizione, policy.lunghezzaMinima, policy.lunghezzaMassima) }
    : {};
}
