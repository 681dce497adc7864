import { ValidationErrors } from '@angular/forms';

/** Text keys by error key. */
export type FieldMessages = Readonly<Record<string, string | undefined>>;

/** Text keys by error key, the most specific first: a field with several errors shows only the first one. */
const TEXTS: FieldMessages = {
  onlyNumber: 'generic.validation.formatoImportoNonValido',
  multiploDieciValidation: 'generic.validation.formatoImportoNonValidoMultiploDieciCardless',
  maxlength: 'generic.validation.formatoNonCorretto',
  required: 'generic.validation.campoObbligatorio',
  minimumValidation: 'generic.validation.minimoNonRaggiunto',
  maximumValidation: 'generic.validation.massimoSuperato',
  greaterThenValidation: 'generic.validation.importoSuperaSaldo',
  greaterThenValidationSelect: 'generic.validation.importoSuperaSaldo',
  multipleValidation: 'generic.validation.multiploNonValido',
  ibanEsteriValidation: 'generic.validation.inserireIbanItaliani',
  email: 'generic.validation.mailNonValida',
  passwordMatch: 'generic.validation.passwordNonCoincide',
};

/**
 * The text key of the first error, or '' without errors. A screen replaces texts through `own`, a validator by giving a
 * text key as the error's value: `{ phone: 'generic.validation.numeroCellulareNonValido' }`.
 */
export function errorText(errors: ValidationErrors | null, own: FieldMessages = {}): string {
  if (!errors) {
    return '';
  }
  const key = Object.keys(TEXTS).find((name) => name in errors) ?? Object.keys(errors)[0] ?? '';
  const value: unknown = errors[key];
  return (
    own[key] ?? (typeof value === 'string' ? value : (TEXTS[key] ?? 'generic.validation.formatoNonCorretto'))
  );
}
