import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { RootContext } from '@/core/root-context';
import { ModalService } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { ApprovalModal } from './approval-modal';
import type { ApprovalParameters } from './approval-view';

const texts = { title: 'Revoca', done: 'Revocata' };

it.each([
  ['done', { stato: 'OK' }, {}, ['Revocata', 'Revoca']],
  ['refused', undefined, {}, ['TRANSACTION.FAIL', 'generic.operazioneRifiutata']],
  // Carried out by its confirmation alone.
  [
    'done',
    { stato: 'OK' },
    { mayLapse: true, confirm: async () => ({ stato: 'OK' }) },
    ['Revocata', 'Revoca'],
  ],
  [
    'refused before that',
    undefined,
    { mayLapse: true, confirm: vi.fn() },
    ['TRANSACTION.FAIL', 'generic.operazioneRifiutata'],
  ],
])('tells who leaves meanwhile that it is %s', async (_, esito, kind, told) => {
  const showAlert = vi.fn(async () => undefined);
  /** The customer approves, and leaves before there is an answer. */
  const show = async (_view: unknown, { approval }: ApprovalParameters) =>
    void approval.approve({ type: 'nothing needed' });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ModalService, useValue: { show } },
      { provide: NotifyService, useValue: { showAlert } },
    ],
  });
  TestBed.inject(RootContext).loggedIn.set(true);
  const outcome = await TestBed.inject(ApprovalModal).approve(
    {
      ...kind,
      functionName: 'REVOCA',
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
});
