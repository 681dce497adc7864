import { TestBed } from '@angular/core/testing';
import { GlobalServices } from '@/core/session/global-services';
import { Profile } from '@/core/session/profile';
import { ModalService } from '@/kit/overlays/modal-service';
import { startHome } from './home-start';

const account = { id: 1, servizio: 1, intestazione: 'Livia', numeroConto: '' };
const due = { codiceRapporto: 1, abilitato: true, giorniResidui: 3, iban: 'IT1' };

it.each([
  ['lists the accounts that lack data', [due], false, 1],
  ['shows no list if no data is missing', [], false, 0],
  ['shows no list once the session has ended', [due], true, 0],
])('after the login the app %s, and the server prepares the data', async (_, rapportiADV, hasLeft, shown) => {
  const postInit = vi.fn(async () => undefined);
  const show = vi.fn(async () => undefined);
  const getProfiloUtente = async () => ({
    rapporti: [account],
    adeguataVerificaRapporti: { rapportiADV },
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: GlobalServices, useValue: { postInit } },
      { provide: ModalService, useValue: { show } },
      { provide: Profile, useValue: { getProfiloUtente } },
    ],
  });
  const session = new AbortController();
  const menu = { hide: vi.fn(), reload: vi.fn() };
  const started = TestBed.runInInjectionContext(() =>
    startHome({ parameters: {}, menu, end: session.signal }),
  );
  if (hasLeft) session.abort();
  await started;
  expect(postInit).toHaveBeenCalledOnce();
  expect(show).toHaveBeenCalledTimes(shown);
});
