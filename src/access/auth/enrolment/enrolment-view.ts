import { Component, computed, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { Sensor } from '@/device/biometrics';
import { Platform } from '@/device/platform';
import { LoadingService } from '@/core/async/loading-service';
import { knownKey } from '@/core/utility/utility';
import { AuthErrorMessage } from '@/kit/elements/auth-error-message/auth-error-message';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { FieldMessages } from '@/kit/fields/field/error-texts';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { ButtonCooldown } from '@/kit/overlays/button-cooldown';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { shieldFromSecondTap } from '@/kit/overlays/tap-shield';
import { StepFooter } from '@/kit/elements/step-footer/step-footer';

/** Text keys but for the name. */
export interface EnrolmentField {
  readonly name: string;
  readonly label: string;
  readonly placeholder: string;
  /** So many digits, no more and no less. */
  readonly digits?: number;
  /** Takes more than digits. */
  readonly isText?: boolean;
  /** Name of the field before, which this one must repeat. */
  readonly repeats?: string;
  readonly messages?: FieldMessages;
}

/** Text keys but for what it does. */
export interface EnrolmentStep {
  readonly title: string;
  readonly text: string;
  readonly button: string;
  readonly fields?: readonly EnrolmentField[];
  /** Leads on; rejects with why it does not, as a text or its key. */
  readonly run?: (values: Readonly<Record<string, string>>) => Promise<void>;
  /** What the customer has not received can be sent again. */
  readonly resend?: { readonly question: string; readonly label: string; readonly run: () => Promise<void> };
}

/** Text keys of the step after these. Below `texts` the bank may have words for each state of its switches. */
export interface LastStep extends Pick<EnrolmentStep, 'title' | 'text' | 'button'> {
  readonly texts: string;
}

/** Where the bank has notifications switched on or off by itself, there is less to choose, or nothing. */
export type OfferedChoices = 'all' | 'biometrica' | 'none';

export interface EnrolmentParameters {
  readonly steps: readonly EnrolmentStep[];
  readonly last: LastStep;
  /** Where his face or finger may stand for the credentials. */
  readonly sensor?: Sensor;
  readonly choices: OfferedChoices;
  /** What the customer wants besides, as the switches of the last step stand. */
  readonly wanted: FormGroup<Record<'notifiche' | 'biometrica', FormControl<boolean>>>;
}

/** Puts a token on this phone, step by step. The last one is the same for every token: notifications and biometrics. */
// Not OnPush: whether the form is valid is no signal.
@Component({
  selector: 'enrolment-view',
  host: { class: 'ion-page' },
  imports: [
    AuthErrorMessage,
    CoreInput,
    CoreToggle,
    IonButton,
    IonContent,
    ReactiveFormsModule,
    RichText,
    ScreenHeader,
    StepFooter,
    TranslatePipe,
  ],
  templateUrl: 'enrolment-view.html',
  styles: `
    form {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }

    p {
      margin: 0 0 12px;
    }
  `,
})
export class EnrolmentView {
  private readonly loading = inject(LoadingService);
  private readonly modal = inject<ModalRef<void, EnrolmentParameters>>(ModalRef);
  private readonly translate = inject(TranslateService);

  protected readonly offered = this.modal.parameters.choices;
  protected readonly last = this.modal.parameters.last;
  protected readonly sensor = this.modal.parameters.sensor;
  protected readonly bankSensor = inject(Platform).kind === 'android' ? 'figerPrint' : this.sensor;
  private readonly position = signal(0);
  /** None on the last one. */
  protected readonly step = computed(() => this.modal.parameters.steps[this.position()]);
  protected readonly form = computed(() => formOf(this.step()?.fields ?? []));
  protected readonly wanted = this.modal.parameters.wanted;
  protected readonly refusal = signal('');
  protected readonly rest = new ButtonCooldown();

  protected async goOn(): Promise<void> {
    const { run } = this.step()!;
    if (this.form().invalid) return;
    if (run && !(await this.attempt(() => run(this.form().getRawValue())))) return;
    if (this.offered === 'none' && this.position() === this.modal.parameters.steps.length - 1) {
      this.modal.closeModal();
    } else {
      this.position.update((position) => position + 1);
      this.rest.begin();
    }
  }

  /** What was typed belongs to what was sent before. */
  protected async resend(run: () => Promise<void>): Promise<void> {
    if (await this.attempt(run)) this.form().reset();
    shieldFromSecondTap();
  }

  /** Text key of a switch: the bank's for its state, or the app's own. */
  protected words(name: string, isOn = false, own = name): string {
    const state = isOn ? 'On' : 'Off';
    return knownKey(
      this.translate,
      `${this.last.texts}.${name}.${state}`,
      `tokenSoftwareEnrll.step4-modal.${own}`,
    );
  }

  private async attempt(work: () => Promise<void>): Promise<boolean> {
    this.refusal.set('');
    try {
      await this.loading.during(work);
      return true;
    } catch (refusal) {
      this.refusal.set(`${refusal}`);
      return false;
    }
  }

  protected finish(): void {
    this.modal.closeModal();
  }
}

function formOf(fields: readonly EnrolmentField[]): FormGroup<Record<string, FormControl<string>>> {
  const form = new FormGroup<Record<string, FormControl<string>>>({});
  for (const { name, repeats } of fields) {
    const original = repeats ? form.controls[repeats] : undefined;
    const control = new FormControl('', {
      nonNullable: true,
      validators: ({ value }) => (original && value !== original.value ? { passwordMatch: true } : null),
    });
    original?.valueChanges.subscribe(() => control.updateValueAndValidity());
    form.addControl(name, control);
  }
  return form;
}
