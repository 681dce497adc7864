/*
 * Combines the checks set by attributes into one validator, which Angular's forms find through
 * `NG_VALIDATORS`. `validate` remembers the validator that it ran, and an effect after rendering
 * compares it with the current one, so the form validates again only if an attribute has changed
 * since.
 */
import {
  ChangeDetectorRef,
  Directive,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
  untracked,
} from '@angular/core';
import {
  AbstractControl,
  NG_VALIDATORS,
  ValidationErrors,
  Validator,
  ValidatorFn,
  Validators,
} from '@angular/forms';
import {
  Limit,
  greaterThenValidation,
  greaterThenValidationSelect,
  ibanEsteriValidation,
  maximumValidation,
  minimumValidation,
  multiploDieciValidation,
  multipleValidation,
} from './field-validators';

/** Validates a field by the attributes below, and validates it again when one of them changes. */
@Directive({ providers: [{ provide: NG_VALIDATORS, useExisting: FieldChecks, multi: true }] })
export class FieldChecks implements Validator {
  /**
   * Without a value the minimum is 0, which every text meets.
   */
  readonly minlengthValidation = input<number | string | null>();
  /** The whole text must match. */
  readonly patternValidation = input('');
  /**
   * Feeds two checks: one for a field whose value is an amount, one for a field whose value is an
   * option with the amount in its `id`. Each passes the other's kind of value.
   */
  readonly greaterThen = input<Limit>();
  readonly maximum = input<Limit>();
  readonly minimum = input<Limit>();
  readonly multiple = input<Limit>();
  readonly multiploDieci = input(false, { transform: booleanAttribute });
  /** Whether foreign IBANs are allowed; undefined if the field doesn't take an IBAN. */
  readonly ibanEsteri = input<boolean | null>();

  /**
   * Computed, so the function stays the same object until an input changes; the effect relies on
   * that. `compose` skips null entries. The group in the pattern makes the anchors hold for every
   * alternative: `a|b` becomes `^(?:a|b)$`.
   */
  private readonly checks = computed(() =>
    Validators.compose([
      Validators.minLength(Number(this.minlengthValidation() ?? 0)),
      Validators.pattern(this.patternValidation() && `^(?:${this.patternValidation()})$`),
      greaterThenValidation(this.greaterThen()),
      greaterThenValidationSelect(this.greaterThen()),
      maximumValidation(this.maximum()),
      minimumValidation(this.minimum()),
      multipleValidation(this.multiple()),
      this.multiploDieci() ? multiploDieciValidation : null,
      this.ibanEsteri() === undefined ? null : ibanEsteriValidation(!!this.ibanEsteri()),
    ]),
  );
  /** The validators that the form's current state is based on. */
  private applied?: ValidatorFn | null;
  /**
   * Does nothing until the form registers its own callback.
   */
  private recheck: () => void = () => undefined;

  constructor() {
    const changes = inject(ChangeDetectorRef);
    afterRenderEffect(() => {
      if (this.checks() !== this.applied) {
        // Untracked, so that signals read during the validation don't trigger this effect.
        untracked(() => this.recheck());
        // Lets an `OnPush` view show the new errors.
        changes.markForCheck();
      }
    });
  }

  validate(control: AbstractControl): ValidationErrors | null {
    this.applied = untracked(this.checks);
    return this.applied?.(control) ?? null;
  }

  registerOnValidatorChange(recheck: () => void): void {
    this.recheck = recheck;
  }
}

/**
 * For use as a host directive, whose inputs can be bound only if they are listed, so a new input
 * above belongs here too.
 */
export const CHECKS = {
  directive: FieldChecks,
  inputs: [
    'minlengthValidation',
    'patternValidation',
    'greaterThen',
    'maximum',
    'minimum',
    'multiple',
    'multiploDieci',
    'ibanEsteri',
  ],
};
