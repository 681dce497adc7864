import { AbstractControl, FormArray, FormGroup } from '@angular/forms';

const fieldsOf = (control: AbstractControl): readonly AbstractControl[] =>
  control instanceof FormGroup || control instanceof FormArray
    ? Object.values<AbstractControl>(control.controls).flatMap(fieldsOf)
    : [control];

/** Remembers the values of a form. The returned function restores the fields that have changed since. */
export function holdFields(form: AbstractControl): () => void {
  const held = fieldsOf(form).map((field) => [field, field.value] as const);
  return () => {
    for (const [field, value] of held) if (field.value !== value) field.setValue(value);
  };
}
