import { TestBed } from '@angular/core/testing';
import { NavigationStart, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { RootContext } from '@/core/root-context';
import { ModalService } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { ApprovalModal } from './approval-modal';
import type { ApprovalParameters } from './approval-view';

const texts = { title: 'Revoca', done: 'Revocata' };

const cases = [
  ['carried out', { stato: 'OK' }, {}, ['Revocata', 'Revoca\n35 € a Lucia']],
  ['refused', undefined, {}, ['TRANSACTION.FAIL', 'Revoca\n35 € a Lucia\ngeneric.operazioneRifiutata']],
  // Approved first, then carried out by `confirm`.
  [
    'carried out by its confirmation',
    { stato: 'OK' },
    { confirm: async () => ({ stato: 'OK' }) },
    ['Revocata', 'Revoca\n35 € a Lucia'],
  ],
  [
    'refused before its confirmation',
    undefined,
    { confirm: vi.fn() },
    ['TRANSACTION.FAIL', 'Revoca\n35 € a Lucia\ngeneric.operazioneRifiutata'],
  ],
] as const;

it.each([
  ...cases.map((one) => ['before there is a response', ...one] as const),
  ...cases.map((one) => ['as the window closes', ...one] as const),
])(
  'tells a customer who leaves the approval %s that the operation was %s',
  async (when, _, esito, kind, told) => {
    const showAlert = vi.fn(async () => undefined);
    const events = new Subject();
    /** The customer approves, and goes back. */
    const show = async (_view: unknown, { approval }: ApprovalParameters) => {
      void approval.approve({ type: 'nothing needed' });
      events.next(new NavigationStart(1, '/', 'popstate'));
      if (when === 'as the window closes') await approval.settled();
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: ModalService, useValue: { show } },
        { provide: NotifyService, useValue: { showAlert } },
        { provide: Router, useValue: { events } },
      ],
    });
    TestBed.inject(RootContext).loggedIn.set(true);
    const outcome = await TestBed.inject(ApprovalModal).approve(
      {
        ...kind,
        functionName: 'REVOCA',
        name: '35 € a Lucia',
        ask: async () => ({}),
        send: async () => {
          await new Promise((answered) => setTimeout(answered));
          if (!esito) throw { stato: 'KO' };
          return esito;
        },
      },
      texts,
    );
    expect(outcome).toEqual(esito);
    expect(showAlert.mock.calls).toEqual([told]);
  },
);
