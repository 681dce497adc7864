/*
 * Shows a legacy request as a wizard with a form, a summary with its approval, and an outcome, all
 * driven by the one `request` input. While the kind has an `atOpening` and `opened` holds no value
 * yet, a reading state stands in for the form, and its retry calls `opened.begin()` again.
 * Submitting a valid form hands over to `validateRequest()`, and going back from the approval
 * calls `back()`. The page never switches steps itself. Summary and outcome read the same
 * `rows()`, so what they list follows the request.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  TemplateRef,
  afterNextRender,
  contentChild,
  inject,
  input,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { OutcomeHeading } from '../../kastrel-kit/elements/outcome-heading/outcome-heading';
import { DetailRows } from '../../kastrel-kit/elements/rows/detail-rows';
import { ScreenHeader } from '../../kastrel-kit/elements/screen-header/screen-header';
import { WaitingFields } from '../../kastrel-kit/elements/waiting/waiting-fields';
import { focusFirstInvalid } from '../../kastrel-kit/fields/field/focus-first-invalid';
import { ReadingState } from '../../kastrel-kit/list/reading-state';
import { KstStep, KstWizard } from '../../kastrel-kit/wizard/kst-wizard';
import { StepFooter } from '../../kastrel-kit/wizard/step-footer';
import { AuthDispositive } from '../approval/auth-dispositive';
import { LegacyRequest } from './legacy-request';

/**
 * The whole screen of a `LegacyRequest`. Its content are the fields of the form, and what the screen has besides:
 * `<ng-template #conditions>` between summary and approval, `<ng-template #buttons>` on the outcome.
 */
@Component({
  selector: 'request-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AuthDispositive,
    DetailRows,
    IonButton,
    IonContent,
    KstStep,
    KstWizard,
    NgTemplateOutlet,
    OutcomeHeading,
    ReactiveFormsModule,
    ReadingState,
    ScreenHeader,
    StepFooter,
    TranslatePipe,
    WaitingFields,
  ],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <kst-wizard [name]="request().kind.wizardName">
        <ng-template kstStep="new" keep>
          <h1>{{ request().kind.label | translate }}</h1>
          @if (request().kind.atOpening && !request().opened.value()) {
            <reading-state [reading]="request().opened" (retry)="request().opened.begin()">
              <waiting-fields />
            </reading-state>
          } @else {
            <form [formGroup]="request().kind.form" (ngSubmit)="submit()">
              <ng-content />
              <step-footer>
                <ion-button type="submit">{{ 'generic.step1.procedi' | translate }}</ion-button>
              </step-footer>
            </form>
          }
        </ng-template>
        <ng-template kstStep="summary">
          <h1>{{ 'generic.riepilogoOperazione' | translate }}</h1>
          <detail-rows [rows]="request().rows()" />
          <ng-container [ngTemplateOutlet]="conditions() ?? null" />
          <auth-dispositive
            [approval]="request().approval"
            [externalFormValidityCheck]="request().kind.conditions"
            (back)="request().back()"
          />
        </ng-template>
        <ng-template kstStep="success">
          <outcome-heading [subtitle]="request().kind.label" />
          <ng-container [ngTemplateOutlet]="buttons() ?? null" />
          <detail-rows [rows]="request().rows()" />
        </ng-template>
      </kst-wizard>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }

    form {
      display: flex;
      flex: 1;
      flex-direction: column;
    }
  `,
})
export class RequestPage<Summary> {
  readonly request = input.required<LegacyRequest<Summary>>();

  /**
   * Both templates are optional: without one the signal gives undefined, which the template turns
   * into null so that the outlet renders nothing.
   */
  protected readonly conditions = contentChild<TemplateRef<unknown>>('conditions');
  protected readonly buttons = contentChild<TemplateRef<unknown>>('buttons');

  /**
   * The element under which the first invalid field is looked for. It has no box of its own
   * because of `display: contents`, but the projected fields are still its descendants.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Kept for `submit()`, which runs as an event handler and so outside any injection context.
   */
  private readonly injector = inject(Injector);

  /**
   * Either starts the request's check or points the customer to what is missing, never both. It
   * runs on `ngSubmit`, so the Enter key in a field leads here as well as the button.
   */
  protected submit(): void {
    const { form } = this.request().kind;
    // `valid` is also false while an asynchronous validator is pending or when the whole group is
    // disabled, so those cases take the path below and send nothing.
    if (form.valid) {
      void this.request().validateRequest();
      return;
    }
    // Fields the customer never visited count as touched from here on, so errors that depend on
    // that state can show for them too.
    form.markAllAsTouched();
    // Focus waits for the next render, because what the marking changes on the page is not in the
    // DOM before it. The injector must be passed: called without one outside an injection context,
    // `afterNextRender` throws.
    afterNextRender(() => focusFirstInvalid(this.host), { injector: this.injector });
  }
}
