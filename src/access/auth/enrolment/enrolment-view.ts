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

/** A field of a step. All its texts are text keys. */
export interface EnrolmentField {
  readonly name: string;
  readonly label: string;
  readonly placeholder: string;
  /** Exact number of digits. */
  readonly digits?: number;
  /** Also accepts letters and other characters. */
  readonly isText?: boolean;
  /** Name of the earlier field whose value this one must repeat. */
  readonly repeats?: string;
  readonly messages?: FieldMessages;
}

/** A step of the installation. All its texts are text keys. */
export interface EnrolmentStep {
  readonly title: string;
  readonly text: string;
  readonly button: string;
  readonly fields?: readonly EnrolmentField[];
  /** Runs before the next step opens. Rejects with the error message or its text key. */
  readonly run?: (values: Readonly<Record<string, string>>) => Promise<void>;
  /** Sends a code or password again that the customer hasn't received. */
  readonly resend?: { readonly question: string; readonly label: string; readonly run: () => Promise<void> };
}

/** Text keys of the last step. Below `texts` the bank may have its own texts for both states of each switch. */
export interface LastStep extends Pick<EnrolmentStep, 'title' | 'text' | 'button'> {
  readonly texts: string;
}

/** What the last step offers: notifications and biometrics, or only biometrics. With "none" the step is left out. */
export type OfferedChoices = 'all' | 'biometrica' | 'none';

export interface EnrolmentParameters {
  readonly steps: readonly EnrolmentStep[];
  readonly last: LastStep;
  /** The sensor with which the customer could log in; undefined if they can't use one. */
  readonly sensor?: Sensor;
  readonly choices: OfferedChoices;
  /** The switches of the last step. The caller reads them after the view has closed. */
  readonly wanted: FormGroup<Record<'notifiche' | 'biometrica', FormControl<boolean>>>;
}

/** Installs a token on this phone, step by step. An additional last step can offer notifications and biometrics. */
// Not OnPush: the template reads the form's validity, which isn't a signal.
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
  /** Undefined in the additional last step. */
  protected readonly step = computed(() => this.modal.parameters.steps[this.position()]);
  protected readonly form = computed(() => formOf(this.step()?.fields ?? []));
  protected readonly wanted = this.modal.parameters.wanted;
  protected readonly refusal = signal('');
  protected readonly cooldown = new ButtonCooldown();

  protected async goOn(): Promise<void> {
    const { run } = this.step()!;
    if (this.form().invalid) return;
    if (run && !(await this.attempt(() => run(this.form().getRawValue())))) return;
    if (this.offered === 'none' && this.position() === this.modal.parameters.steps.length - 1) {
      this.modal.closeModal();
    } else {
      this.position.update((position) => position + 1);
      this.cooldown.begin();
    }
  }

  /** Clears the fields, because the typed code belongs to the previous message. */
  protected async resend(run: () => Promise<void>): Promise<void> {
    if (await this.attempt(run)) this.form().reset();
    shieldFromSecondTap();
  }

  /** Text key for the state of a switch: the bank's own, if there is one, or else the app's. */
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
