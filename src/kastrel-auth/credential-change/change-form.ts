/*
 * Builds the reactive form for changing one credential and turns what was entered into the object
 * for the server. The kind of credential decides the shape: either a group per secret question, or
 * the new value with its repetition plus the old value and a one-time code where they are needed.
 * The shape is fixed in the constructor, so a different credential needs a new ChangeForm.
 */
import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import { CredentialPolicy, transformResponsePassword } from '../../kastrel-core/formats/credential-pattern';
import { CredentialDue, SECRET_QUESTIONS } from '../login/credentials-due';

/** The secret questions among which the customer chooses. */
export interface DomandeSegreteInfo {
  readonly domandeSegrete?: readonly string[];
  readonly secret_answer_min_questions?: number | string;
}

/**
 * Non-nullable, so that a reset brings back the empty string and not null.
 */
const text = () => new FormControl('', { nonNullable: true });

/** Must be typed as the other one. */
function repetition(original: FormControl<string>): FormControl<string> {
  const control = new FormControl('', {
    nonNullable: true,
    validators: ({ value }) => (value === original.value ? null : { passwordMatch: true }),
  });
  // The validator runs only when its own control is updated. Without this, changing the first
  // field after the second would leave an outdated verdict on the repetition.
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
  readonly questions: readonly string[];
  readonly minimum: number;
  readonly answers: FormArray<ReturnType<typeof questionGroup>>;
  readonly form: FormGroup;

  constructor(
    readonly due: CredentialDue,
    readonly policy: CredentialPolicy,
    { domandeSegrete = [], secret_answer_min_questions }: DomandeSegreteInfo = {},
    asksOldPassword = true,
    /** His token is on this phone: it makes the code that he would have to type. */
    readonly makeOtp?: () => Promise<string>,
  ) {
    const { regexp } = transformResponsePassword(policy);
    // The rules take up no text by themselves.
    this.pattern = regexp ? `${regexp}.*` : '';
    this.questions = domandeSegrete;
    // The server may send a number, a string or nothing: "2" becomes 2, while a missing or
    // unreadable value becomes 0, which demands no answers.
    this.minimum = Number(secret_answer_min_questions) || 0;
    // The array validates itself as soon as it is constructed, so the minimum has to be set
    // before. With a minimum of 2, one selected question gives the error few and two give none.
    this.answers = new FormArray(domandeSegrete.map(questionGroup), ({ value }) =>
      (value as { selected: boolean }[]).filter(({ selected }) => selected).length < this.minimum
        ? { few: true }
        : null,
    );
    const nuovaCredenziale = text();
    // The old value is asked for only in a mandatory change. The flag asksOldPassword matters for
    // PASSWORD alone: with false, a PASSWORD change has no old field, but an OTP_PIN change still
    // has one.
    const hasOld = due.type === 'MODIFICA_OBBLIGATORIA' && (due.code !== 'PASSWORD' || asksOldPassword);
    this.form =
      due.code === SECRET_QUESTIONS
        ? new FormGroup({ answers: this.answers })
        : new FormGroup({
            ...(hasOld && { vecchiaCredenziale: text() }),
            nuovaCredenziale,
            confermaNuovaCredenziale: repetition(nuovaCredenziale),
            ...(due.code === 'OTP_PIN' && !makeOtp && { otp: new FormControl('', Validators.required) }),
          });
  }

  /** As the server takes it. */
  values(): object {
    // The form's own field names are the ones sent, the repetition included, so renaming a control
    // changes the request.
    if (this.due.code !== SECRET_QUESTIONS) {
      return { ...this.form.value, otpNextTokenCode: '', domandeSegrete: [] };
    }
    // The index has to be used before the filter, while answers and questions still line up. For
    // questions A and B with only B selected and answered x, the result is one entry, "B|x".
    const domandeSegrete = this.answers
      .getRawValue()
      .map(({ selected, risposta }, index) =>
        selected && risposta ? `${this.questions[index]}|${risposta}` : '',
      )
      .filter(Boolean);
    return { domandeSegrete };
  }
}
