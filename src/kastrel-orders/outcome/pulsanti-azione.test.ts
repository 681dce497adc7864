/*
 * Runs the button bar against stubs for navigation, menu, printing and revocation, and checks
 * which buttons it offers and what a tap sets off. `show` builds a fresh module and bar, `offered`
 * turns the buttons into one line of text, and `tap` clicks one and waits. The stubs are shared by
 * the suite, so their calls are cleared before each test. What was done with an order outlives a
 * call of `show`, because the bar records it by the order object.
 */
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ORDER_ACTIONS, OrderActions } from '../functions/order-actions';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { GlobalServices } from '../../kastrel-core/session/global-services';
import { PulsantiAzione } from './pulsanti-azione';
import { RevocaServices } from '../revoke/revoca-services';
import { StampaServices } from './stampa-services';

const SEPA = 'logged.transfer.sepa';
const CBILL = 'logged.cbill.diretto';
const PRINTED = 'logged.bollettinipostali.premarcato';
const BLANK = 'logged.bollettinipostali.bianco';

/**
 * A handler for each action. In a table row that keeps this default, a missing button was
 * therefore held back by the function code, an input or a parameter, not by the lack of a handler.
 */
const ALL: OrderActions = {
  stampa: { path: '', key: () => ({}) },
  quietanza: { path: '', key: () => ({}) },
  revoca: { code: 'ANNULLO', key: () => ({}) },
  // True marks the action as done and stays on the screen; a string would also name a state to go
  // to.
  calendario: async () => true,
  oneClick: async () => true,
  rubrica: async () => true,
  inviaLink: async () => true,
};

describe('the actions after an order', () => {
  const navigation = {
    // Knows every state but `logged.mav`: the PAGMAV row has it in the menu and still gets neither
    // `nuovo` nor `ripeti`.
    has: (name: string) => name !== 'logged.mav',
    currentState: signal(SEPA),
    navigateTo: vi.fn(async () => true),
    openAnew: vi.fn(async () => true),
  };
  const stampa = vi.fn(async () => undefined);
  const revoca = vi.fn(async () => true);
  let bar: ComponentFixture<PulsantiAzione>;

  async function show(
    operazione: string,
    inputs: object = {},
    {
      menu = [SEPA],
      actions = ALL,
      parametri = {},
    }: { menu?: string[]; actions?: OrderActions; parametri?: object } = {},
  ) {
    // Some tests call `show` twice, and TestBed refuses new providers once a component has been
    // created from the module.
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: Navigation, useValue: navigation },
        { provide: ORDER_ACTIONS, useValue: [{ '*': actions }] },
        { provide: StampaServices, useValue: { stampa } },
        { provide: RevocaServices, useValue: { revoca } },
        {
          provide: GlobalServices,
          useValue: {
            flatMenu: signal(Object.fromEntries(menu.map((state) => [state, 'CODE']))),
            // `await` takes a plain object as well as a promise, so a test can hold the answer
            // back and look at the bar before it comes.
            getParametri: async () => ({ parametri: await parametri }),
          },
        },
      ],
    });
    bar = TestBed.createComponent(PulsantiAzione);
    // `inputs` is spread last, so an `object` given by a test replaces the empty one.
    for (const [name, value] of Object.entries({ operazione, object: {}, ...inputs })) {
      bar.componentRef.setInput(name, value);
    }
    await bar.whenStable();
  }

  // Queried anew at each call, since a tap can change the buttons.
  const buttons = () => [...(bar.nativeElement as HTMLElement).querySelectorAll('button')];
  /** Names of the buttons; those that cannot be tapped in brackets. */
  const offered = () =>
    buttons()
      .map(({ textContent, disabled }) => (disabled ? `(${textContent.trim()})` : textContent.trim()))
      .join(' ')
      .replaceAll('GENERIC.', '');

  // Takes the first button whose text contains the label, so `REVOCA` would find `REVOCATO` too.
  // Without a match the click throws and the test fails.
  async function tap(label: string) {
    buttons()
      .find(({ textContent }) => textContent.includes(label))!
      .click();
    await bar.whenStable();
  }

  // Forgets the calls but keeps the implementations given to `vi.fn`.
  beforeEach(() => void vi.clearAllMocks());

  // Each row holds the function code, the inputs, the settings for `show` and the expected buttons
  // in order. `nuovo` and `ripeti` need a target screen but no handler, so they remain with
  // `actions: {}` and go with an empty menu, unless `forceNavigation` names the state.
  // `revocaAbilitata` without `annullabile` shows the revocation only if the menu has the
  // function, and then in brackets.
  it.each<[string, object, object, string]>([
    ['BONIFICOSEPA', { ripeti: true }, {}, 'nuovo ripeti ADD_TO_CALENDAR ADD_PAYEE_TO_ADDRESSBOOK stampa'],
    ['BONIFICOSEPA', { ripeti: true }, { menu: [] }, 'ADD_TO_CALENDAR ADD_PAYEE_TO_ADDRESSBOOK stampa'],
    ['BONIFICOSEPA', { ripeti: true }, { actions: {} }, 'nuovo ripeti'],
    [
      'BONIFICOSEPA',
      { nuovoDisabled: true, stampaDisabilitata: true },
      { actions: { stampa: ALL.stampa } },
      '',
    ],
    ['PAGMAV', { ripeti: true }, { menu: ['logged.mav'], actions: {} }, ''],
    ['PAGACI', {}, {}, 'ADD_TO_CALENDAR quietanza'],
    ['EBILLING', { ripeti: true, forceNavigation: CBILL }, { menu: [] }, 'nuovo ripeti stampa'],
    ['NORVELRICARICA', { invioLink: true }, {}, 'inviaLink'],
    ['PAGEFFETTI', { oneClick: true }, { parametri: { ONECLICK_ABILITATE: 'S' } }, 'ADD_1CLICK'],
    ['PAGEFFETTI', { oneClick: true }, { parametri: { ONECLICK_ABILITATE: 'N' } }, ''],
    ['PAGEFFETTI', { revocaAbilitata: true }, {}, ''],
    ['PAGEFFETTI', { revocaAbilitata: true }, { menu: ['logged.riba'] }, 'nuovo (REVOCA)'],
    ['PAGEFFETTI', { object: { annullabile: true } }, {}, 'REVOCA'],
    ['PAGEFFETTI', { azioni: [{ label: 'Sospendi', icon: '', run: vi.fn() }] }, {}, 'Sospendi'],
  ])('%s with %o and %o: %s', async (code, inputs, setting, labels) => {
    await show(code, inputs, setting);
    expect(offered()).toBe(labels);
  });

  // `ripeti` passes a copy of the order with its function code added; `nuovo` passes an empty
  // object.
  it('starts the screen again for a new order and for the same one', async () => {
    await show('BONIFICOSEPA', { ripeti: true, object: { id: 7, importo: 250 } });
    await tap('nuovo');
    await tap('ripeti');
    expect(navigation.openAnew.mock.calls).toEqual([
      [SEPA, {}],
      [SEPA, { repeat: { id: 7, importo: 250, codiceFunzione: 'BONIFICOSEPA' } }],
    ]);
  });

  // The target depends on the order's content too: `PREMARCATO` leads to the `PRINTED` state
  // although the menu holds only `BLANK`.
  it('leads from another screen to the one that makes the order', async () => {
    const object = { tipologia: 'PREMARCATO' };
    await show('BOLLETTINOPOSTALE', { object }, { menu: [BLANK] });
    const leaving = vi.fn();
    bar.componentInstance.leaving.subscribe(leaving);
    await tap('nuovo');
    expect(navigation.openAnew).toHaveBeenCalledExactlyOnceWith(PRINTED, {});
    expect(leaving).toHaveBeenCalledOnce();
  });

  // The first tap gets false, so nothing is recorded and the button can be tapped again; the
  // second gets the default true. The record goes by object identity: the same object stays
  // revoked in a new bar, while an equal one starts afresh.
  it('does a thing once for an order, also when it is shown again', async () => {
    revoca.mockResolvedValueOnce(false);
    const object = { annullabile: true };
    await show('PAGEFFETTI', { object });
    await tap('REVOCA');
    expect(offered()).toBe('REVOCA');
    await tap('REVOCA');
    expect(offered()).toBe('(REVOCATO)');

    await show('PAGEFFETTI', { object });
    expect(offered()).toBe('(REVOCATO)');
    await show('PAGEFFETTI', { object: { annullabile: true } });
    expect(offered()).toBe('REVOCA');
  });

  // With `oneClick` set, the bar is hidden while the parameters are pending. The empty answer
  // lacks `ONECLICK_ABILITATE`, so the bar appears without that button.
  it('shows all buttons at once: none slides when the last one is known', async () => {
    let resolve!: (parametri: object) => void;
    const parametri = new Promise<object>((done) => (resolve = done));
    await show('PAGEFFETTI', { oneClick: true }, { parametri });
    const { style } = bar.nativeElement as HTMLElement;
    expect(style.visibility).toBe('hidden');
    resolve({});
    await vi.waitFor(() => expect(style.visibility).toBe(''));
    expect(offered()).toBe('');
  });

  // A string result counts as done as well, so the label changes and the button locks besides the
  // navigation.
  it('leads from the calendar action to the calendar', async () => {
    await show('BONIFICOSEPA', {}, { actions: { calendario: async () => 'logged.calendario' } });
    const leaving = vi.fn();
    bar.componentInstance.leaving.subscribe(leaving);
    await tap('ADD_TO_CALENDAR');
    await vi.waitFor(() => expect(navigation.navigateTo).toHaveBeenCalledWith('logged.calendario'));
    expect(leaving).toHaveBeenCalledOnce();
    expect(offered()).toContain('(ADD_TO_CALENDAR_SAVED)');
  });

  // Unlike `ripeti`, printing hands on the order without an added `codiceFunzione`; the code is an
  // argument of its own.
  it('prints the order on show', async () => {
    await show('BONIFICOSEPA', { object: { id: 7 } });
    await tap('stampa');
    expect(stampa).toHaveBeenCalledExactlyOnceWith('BONIFICOSEPA', { id: 7 });
  });
});
