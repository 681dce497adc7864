import { TestBed } from '@angular/core/testing';
import { NavigationStart, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { LoadingService } from '@/core/async/loading-service';
import { Navigation } from '@/core/navigation/navigation';
import { ERRORE_CONNESSIONE } from '@/core/session/ok-state';
import { NotifyService } from '@/kit/overlays/notify-service';
import { EsitoAutorizzazione } from './authorisation';
import { Operation } from './operation';
import { ApprovalElsewhere } from './approval-elsewhere';

type Esito = EsitoAutorizzazione<never>;

it('returns the result of a typed code without waiting for a pending poll', async () => {
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigation, useValue: {} },
      { provide: NotifyService, useValue: {} },
    ],
  });
  let lose!: (reason: unknown) => void;
  const asked = new Promise<Esito>((_, reject) => (lose = reject));
  const operation = { functionName: 'BONIFICOSEPA', send: () => asked } as Partial<Operation<never>>;
  const asking = new AbortController();
  let accept!: (esito: Esito) => void;
  const typed = new Promise<Esito>((resolve) => (accept = resolve));

  const outcome = TestBed.inject(ApprovalElsewhere).waitFor(operation as Operation<never>, {
    by: 'token',
    open: (answer) => answer,
    asking,
    typed,
  });
  asking.abort();
  accept({ stato: 'OK' });
  expect(await outcome).toEqual({ stato: 'OK' });
  lose(ERRORE_CONNESSIONE);
});

it('shows a popup after a lost connection, unless the customer has left the screen', async () => {
  const events = new Subject();
  const showAlertErrore = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigation, useValue: { navigateTo: async () => true } },
      { provide: NotifyService, useValue: { showAlertErrore } },
      { provide: Router, useValue: { events } },
    ],
  });
  const elsewhere = TestBed.inject(ApprovalElsewhere);
  for (const hasLeft of [true, false]) {
    let lose!: (reason: unknown) => void;
    const asked = new Promise<Esito>((_, reject) => (lose = reject));
    const operation = { functionName: 'BONIFICOSEPA', send: () => asked } as Partial<Operation<never>>;
    const outcome = elsewhere.waitFor(operation as Operation<never>, {
      by: 'call',
      open: (answer) => answer.catch(() => undefined),
      asking: new AbortController(),
    });
    if (hasLeft) events.next(new NavigationStart(1, '/', 'popstate'));
    lose(ERRORE_CONNESSIONE);
    await expect(outcome).rejects.toBe(ERRORE_CONNESSIONE);
    expect(showAlertErrore).toHaveBeenCalledTimes(hasLeft ? 0 : 1);
  }
});

it('makes the customer wait after closing the window only if a request is pending', async () => {
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigation, useValue: {} },
      { provide: NotifyService, useValue: {} },
    ],
  });
  const during = vi.spyOn(TestBed.inject(LoadingService), 'during');
  for (const isPending of [false, true]) {
    let refuse!: (reason: unknown) => void;
    const asked = new Promise<Esito>((_, reject) => (refuse = reject));
    if (!isPending) refuse({ stato: 'ATTENDERE' });
    const operation = { functionName: 'BONIFICOSEPA', send: () => asked } as Partial<Operation<never>>;
    const outcome = TestBed.inject(ApprovalElsewhere).waitFor(operation as Operation<never>, {
      by: 'call',
      open: () => new Promise((close) => setTimeout(close)),
      asking: new AbortController(),
    });
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(during).toHaveBeenCalledTimes(isPending ? 1 : 0);
    refuse({ stato: 'ATTENDERE' });
    expect(await outcome).toBeUndefined();
  }
});
