import { CUSTOM_ELEMENTS_SCHEMA, Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { KstStep, KstWizard } from './kst-wizard';
import { WizardService } from './wizard-service';

@Component({
  imports: [KstWizard, KstStep],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <ion-content>
      <kst-wizard [name]="name">
        <ng-template kstStep="new" keep
          ><h1>New</h1>
          <input id="beneficiary"
        /></ng-template>
        <ng-template kstStep="summary"
          ><h1>Summary</h1>
          <input id="otp"
        /></ng-template>
        <ng-template kstStep="success"><h1>Success</h1></ng-template>
        <ng-template kstStep="errorStep"><h1>Error</h1></ng-template>
      </kst-wizard>
    </ion-content>
    @if (modal()) {
      <kst-wizard name="rubricaWz">
        <ng-template kstStep="new">New contact</ng-template>
        <ng-template kstStep="summary">The contact</ng-template>
      </kst-wizard>
    }
  `,
})
class Screen {
  protected readonly name = 'orderWz';
  readonly modal = signal(false);
}

describe('WizardService', () => {
  let screen: ComponentFixture<Screen>;
  let wizard: WizardService;
  let page: HTMLElement;
  const scrollToTop = vi.fn();

  beforeEach(async () => {
    scrollToTop.mockClear();
    screen = TestBed.createComponent(Screen);
    page = screen.nativeElement;
    document.body.append(page);
    Object.assign(page.querySelector('ion-content')!, { scrollToTop });
    wizard = TestBed.inject(WizardService);
    await screen.whenStable();
  });

  const type = (id: string, text: string) => (page.querySelector<HTMLInputElement>(`#${id}`)!.value = text);
  const typed = (id: string) => page.querySelector<HTMLInputElement>(`#${id}`)?.value;

  it.each<[string, (wizard: WizardService) => void, string, 'scrolls' | 'stays']>([
    ['to the next step', (w) => w.nextStep(), 'success', 'scrolls'],
    ['to the previous step', (w) => w.prevStep(), 'new', 'stays'],
    ['forwards to the step with a title', (w) => w.nextStep(null, 'errorStep'), 'errorStep', 'scrolls'],
    ['back to the step with a title', (w) => w.goToStep('new'), 'new', 'scrolls'],
    ['to the step at a position', (w) => w.nextStep(' ', 2), 'success', 'scrolls'],
    ['to the first step', (w) => w.resetWizard(), 'new', 'scrolls'],
    ['to the error step', (w) => w.showErrorStep(null, ' '), 'errorStep', 'stays'],
    ['to an error step with another title', (w) => w.showErrorStep('orderWz', 'success'), 'success', 'stays'],
    ['nowhere if no step has the title', (w) => w.showErrorStep(null, 'restErrorStep'), 'summary', 'stays'],
    ['nowhere if the named wizard is not on screen', (w) => w.nextStep('f24Wz'), 'summary', 'stays'],
  ])('goes from the summary %s', (_, move, title, scroll) => {
    wizard.goToStep('summary');
    scrollToTop.mockClear();
    move(wizard);
    expect(wizard.getCurrent()?.title).toBe(title);
    expect(scrollToTop).toHaveBeenCalledTimes(scroll === 'scrolls' ? 1 : 0);
  });

  it.each([
    ['back from the first step', 0, 'prevStep', 'new'],
    ['on from the last step', 3, 'nextStep', 'errorStep'],
  ] as const)('stays on the same step when it goes %s', (_, start, move, title) => {
    wizard.goToStep(start);
    wizard[move]();
    expect(wizard.getCurrent()?.title).toBe(title);
  });

  it('keeps the form, but creates the summary anew, when the customer comes back', async () => {
    expect(page.textContent).not.toContain('Summary');
    type('beneficiary', 'Lucia');
    wizard.nextStep();
    await screen.whenStable();
    expect(page.querySelector('#beneficiary')!.closest('[hidden]')).not.toBeNull();
    expect(document.activeElement?.textContent).toBe('Summary');

    type('otp', '123456');
    wizard.prevStep();
    await screen.whenStable();
    expect(typed('otp')).toBeUndefined();
    expect(typed('beneficiary')).toBe('Lucia');

    wizard.nextStep();
    await screen.whenStable();
    expect(typed('otp')).toBe('');
  });

  it('shows the error step of a screen that fails before it is rendered', async () => {
    const failing = TestBed.createComponent(Screen);
    wizard.showErrorStep('orderWz');
    await failing.whenStable();
    expect(wizard.getCurrent()?.title).toBe('errorStep');
  });

  it('moves the wizard of an open modal, and the screen’s own again once the modal has closed', async () => {
    screen.componentInstance.modal.set(true);
    await screen.whenStable();
    wizard.nextStep();
    expect(wizard.getCurrent('orderWz')?.title).toBe('new');
    expect(wizard.getCurrent('rubricaWz')?.title).toBe('summary');

    screen.componentInstance.modal.set(false);
    await screen.whenStable();
    expect(wizard.getCurrent('rubricaWz')).toBeUndefined();
    wizard.nextStep();
    expect(wizard.getCurrent()?.title).toBe('summary');
  });
});
