import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import { CredentialPolicy, transformResponsePassword } from '@/core/formats/credential-pattern';

/** Text keys. */
export interface FieldTexts {
  readonly label: string;
  readonly tooltip?: string;
}

export type ValueTexts = Readonly<
  Record<'vecchiaCredenziale' | 'nuovaCredenziale' | 'confermaNuovaCredenziale', FieldTexts>
>;

/** The secret questions among which the customer chooses. */
export interface SecretQuestions {
  /** Path of their text keys. */
  readonly texts: string;
  readonly names: readonly string[];
  /** How many of them must be answered. */
  readonly minimum: number;
}

/** A credential to change, and what the customer fills in for it. */
export interface ChangeKind {
  readonly code: string;
  /** The rules for the new value; null when the bank sends none and the server alone checks it. */
  readonly policy: CredentialPolicy | null;
  /** The texts of the fields for old and new value, or the questions to answer instead. */
  readonly fields: ValueTexts | SecretQuestions;
  /** Pattern of the present value; undefined when it need not be typed. */
  readonly old?: string;
  /** Changing the PIN of a token takes a code of that token: typed, or made by the token on this phone. */
  readonly otp?: 'typed' | (() => Promise<string>);
}

const text = () => new FormControl('', { nonNullable: true });

/** Must be typed as the other one. */
function repetition(original: FormControl<string>): FormControl<string> {
  const control = new FormControl('', {
    nonNullable: true,
    validators: ({ value }) => (value === original.value ? null : { passwordMatch: true }),
  });
  original.valueChanges.subscribe(() => control.updateValueAndValidity());
  return control;
}

function questionGroup() {
  const risposta = text();
  const ripetiRisposta = repetition(risposta);
  const selected = new FormControl(false, { nonNullable: true });
  // What is hidden again is no answer.
  selected.valueChanges.subscribe(
    (isOn) => isOn || [risposta, ripetiRisposta].forEach((field) => field.reset()),
  );
  return new FormGroup({ selected, risposta, ripetiRisposta });
}

/** What the customer fills in to change one credential. */
export class ChangeForm {
  readonly pattern: string;
  readonly questions?: SecretQuestions;
  readonly answers: FormArray<ReturnType<typeof questionGroup>>;
  readonly form: FormGroup;

  constructor(readonly kind: ChangeKind) {
    const { regexp } = transformResponsePassword(kind.policy);
    // The rules take up no text by themselves.
    this.pattern = regexp ? `${regexp}.*` : '';
    this.questions = 'names' in kind.fields ? kind.fields : undefined;
    const { names, minimum } = this.questions ?? { names: [], minimum: 0 };
    this.answers = new FormArray(names.map(questionGroup), ({ value }) =>
      (value as { selected: boolean }[]).filter(({ selected }) => selected).length < minimum
        ? { few: true }
        : null,
    );
    const nuovaCredenziale = text();
    this.form = this.questions
      ? new FormGroup({ answers: this.answers })
      : new FormGroup({
          ...(kind.old !== undefined && { vecchiaCredenziale: text() }),
          nuovaCredenziale,
          confermaNuovaCredenziale: repetition(nuovaCredenziale),
          ...(kind.otp === 'typed' && { otp: new FormControl('', Validators.required) }),
        });
  }

  /** In the format of the server: the values, or each answer as "question|answer". */
  values(): object {
    if (!this.questions) return this.form.value;
    const { names } = this.questions;
    const domandeSegrete = this.answers
      .getRawValue()
      .map(({ selected, risposta }, index) => (selected && risposta ? `${names[index]}|${risposta}` : ''))
      .filter(Boolean);
    return { domandeSegrete };
  }
}
