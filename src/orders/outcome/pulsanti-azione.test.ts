import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideTranslateService } from '@ngx-translate/core';
import { ORDER_ACTIONS, OrderActions, OrderOffer } from '../functions/order-actions';
import { Navigation } from '@/core/navigation/navigation';
import { IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { GlobalServices } from '@/core/session/global-services';
import { Profile } from '@/core/session/profile';
import { PulsantiAzione } from './pulsanti-azione';
import { RevocaServices } from '../revoke/revoca-services';
import { StampaServices } from './stampa-services';

const SEPA = 'logged.transfer.sepa';
const CBILL = 'logged.cbill.diretto';
const RIBA = ['logged.riba'];
const PRINTED = 'logged.bollettinipostali.premarcato';
const BLANK = 'logged.bollettinipostali.bianco';

const ALL: OrderActions = {
  stampa: { path: '', key: () => ({}) },
  quietanza: { path: '', key: () => ({}) },
  revoca: { code: 'ANNULLO', key: () => ({}) },
  calendario: async () => true,
  oneClick: async () => true,
  rubrica: async () => true,
};

const LINK: OrderActions = { inviaLink: async () => true };

interface Setting {
  readonly menu?: readonly string[];
  readonly actions?: OrderActions;
  readonly parametri?: object;
  readonly object?: object;
}

describe('the action bar of an order', () => {
  const navigation = {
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
    { menu = [SEPA], actions = ALL, parametri = {} }: Setting = {},
  ) {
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
          useValue: { flatMenu: signal(Object.fromEntries(menu.map((state) => [state, 'CODE']))) },
        },
        {
          provide: Profile,
          useValue: { getParametri: async () => ({ parametri: await parametri }) },
        },
      ],
    });
    bar = TestBed.createComponent(PulsantiAzione);
    for (const [name, value] of Object.entries({ operazione, object: {}, ...inputs })) {
      bar.componentRef.setInput(name, value);
    }
    await bar.whenStable();
  }

  const tiles = () =>
    (bar.debugElement.query(By.directive(IconTiles)).componentInstance as IconTiles).tiles();
  /** Labels of the buttons, with disabled ones in brackets. */
  const offered = () =>
    tiles()
      ?.map(({ label, disabled }) => (disabled ? `(${label})` : label))
      .join(' ')
      .replaceAll('GENERIC.', '');

  async function tap(name: string) {
    await tiles()!
      .find(({ label }) => label.includes(name))!
      .run();
    await bar.whenStable();
  }

  beforeEach(() => void vi.clearAllMocks());

  it.each<[string, OrderOffer | null, Setting, string]>([
    ['BONIFICOSEPA', {}, {}, 'nuovo ripeti stampa ADD_TO_CALENDAR ADD_PAYEE_TO_ADDRESSBOOK'],
    ['BONIFICOSEPA', {}, { menu: [] }, 'stampa ADD_TO_CALENDAR ADD_PAYEE_TO_ADDRESSBOOK'],
    ['BONIFICOSEPA', { ripeti: false }, { actions: {} }, 'nuovo'],
    ['BONIFICOSEPA', { nuovo: false, stampa: false }, { actions: { stampa: ALL.stampa } }, 'ripeti'],
    ['PAGMAV', {}, { menu: ['logged.mav'], actions: {} }, ''],
    ['PAGACI', {}, {}, 'quietanza ADD_TO_CALENDAR'],
    ['EBILLING', { nuovo: CBILL }, { menu: [] }, 'nuovo ripeti stampa'],
    ['ZOVUZ', {}, { actions: LINK }, 'inviaLink'],
    ['ZOVUZ', { inviaLink: undefined }, { actions: LINK }, ''],
    ['PAGEFFETTI', {}, { menu: RIBA, parametri: { ONECLICK_ABILITATE: 'S' } }, 'nuovo ripeti ADD_1CLICK'],
    ['PAGEFFETTI', {}, { parametri: { ONECLICK_ABILITATE: 'S' } }, ''],
    [
      'PAGEFFETTI',
      { oneClick: false },
      { menu: RIBA, parametri: { ONECLICK_ABILITATE: 'S' } },
      'nuovo ripeti',
    ],
    ['PAGEFFETTI', {}, { menu: RIBA, parametri: { ONECLICK_ABILITATE: 'N' } }, 'nuovo ripeti'],
    ['PAGEFFETTI', { revoca: true }, {}, ''],
    ['PAGEFFETTI', { revoca: true, ripeti: false }, { menu: RIBA }, 'nuovo (REVOCA)'],
    ['PAGEFFETTI', {}, { object: { annullabile: true } }, 'REVOCA'],
    ['PAGEFFETTI', null, { object: { annullabile: true } }, ''],
    ['PAGEFFETTI', { azioni: [{ label: 'Sospendi', icon: '', run: vi.fn() }] }, {}, 'Sospendi'],
  ])('shows for %s, with the offer %o and the setting %o: %s', async (code, offer, setting, labels) => {
    const { object = {}, actions = ALL } = setting;
    await show(code, { object }, { ...setting, actions: { ...actions, outcome: () => offer } });
    expect(offered()).toBe(labels);
  });

  it('opens the screen again: empty for a new order, prefilled to repeat this one', async () => {
    await show('BONIFICOSEPA', {
      object: { id: 7, importo: 250, bozza: { dataUltimaModifica: '2026-01-02' } },
    });
    await tap('nuovo');
    await tap('ripeti');
    expect(navigation.openAnew.mock.calls).toEqual([
      [SEPA, {}],
      [SEPA, { repeat: { id: 7, importo: 250, bozza: null, codiceFunzione: 'BONIFICOSEPA' } }],
    ]);
  });

  it('opens the screen for a new order from any other screen', async () => {
    const object = { tipologia: 'PREMARCATO' };
    await show('BOLLETTINOPOSTALE', { object }, { menu: [BLANK] });
    const leaving = vi.fn();
    bar.componentInstance.leaving.subscribe(leaving);
    await tap('nuovo');
    expect(navigation.openAnew).toHaveBeenCalledExactlyOnceWith(PRINTED, {});
    expect(leaving).toHaveBeenCalledOnce();
  });

  it('disables an action that is done, even when the order is shown again', async () => {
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

  it('shows no button until all are known, so that none moves', async () => {
    let resolve!: (parametri: object) => void;
    const parametri = new Promise<object>((done) => (resolve = done));
    await show('PAGEFFETTI', {}, { parametri });
    expect(offered()).toBeUndefined();
    resolve({});
    await vi.waitFor(() => expect(offered()).toBe(''));
  });

  it('shows an order changed by an additional button, and remembers the actions already done', async () => {
    const suspend = { label: 'Sospendi', icon: '', run: async () => ({ state: 'S' }) };
    const outcome = ({ state }: { state?: string }) => ({ ripeti: false, azioni: state ? [] : [suspend] });
    const actions = { calendario: ALL.calendario, outcome };
    await show('BONIFICOSEPA', {}, { actions });
    bar.componentInstance.changed.subscribe((order) => bar.componentRef.setInput('object', order));
    await tap('ADD_TO_CALENDAR');
    await tap('Sospendi');
    expect(offered()).toBe('nuovo (ADD_TO_CALENDAR_SAVED)');
  });

  it('follows its `offer` input for an order among the movements', async () => {
    const actions = { stampa: ALL.stampa, outcome: () => ({ stampa: false }) };
    await show('BONIFICOSEPA', { offer: { nuovo: false, ripeti: false } }, { actions });
    expect(offered()).toBe('stampa');
  });

  it('opens the calendar after the calendar action', async () => {
    await show('BONIFICOSEPA', {}, { actions: { calendario: async () => 'logged.calendario.appuntamenti' } });
    const leaving = vi.fn();
    bar.componentInstance.leaving.subscribe(leaving);
    await tap('ADD_TO_CALENDAR');
    await vi.waitFor(() =>
      expect(navigation.navigateTo).toHaveBeenCalledWith('logged.calendario.appuntamenti'),
    );
    expect(leaving).toHaveBeenCalledOnce();
    expect(offered()).toContain('(ADD_TO_CALENDAR_SAVED)');
  });

  it('prints the order on show', async () => {
    await show('BONIFICOSEPA', { object: { id: 7 } });
    await tap('stampa');
    expect(stampa).toHaveBeenCalledExactlyOnceWith('BONIFICOSEPA', { id: 7 });
  });
});
