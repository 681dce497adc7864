/*
 * Runs the one-click modal through a refused authorisation and then a successful one, with its
 * services replaced by stubs. It checks that the form survives the refusal and that success is
 * reported a single time.
 */
import { signal } from '@angular/core';
import { APP_CONSTS } from '../../kastrel-core/app-consts';
import { AuthServices } from '../approval/auth-services';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { ModalRef } from '../../kastrel-kit/overlays/modal-ref';
import { GlobalServices } from '../../kastrel-core/session/global-services';
import { show } from '../../kastrel-kit/fields/field/field-testing';
import { OneclickModal } from './oneclick-modal';

it('lets the customer try again until the one-click operation is authorised', async () => {
  const authorised = vi.fn();
  // Only the first call rejects; later ones fall back to the resolved empty object, which is
  // truthy and therefore enough to count as an outcome.
  const autorizzaDispositiva = vi.fn(async () => ({})).mockRejectedValueOnce('PIN errato');
  const settings = {
    prelogin: signal({ durataDisattivazionePulsantiDispo: 0 }),
    mostraLogoHeader: signal(false),
  };
  // `during` simply runs the work it is given, and the modal's parameters come through the
  // `ModalRef` stub, as its constructor expects them there.
  const page = await show(OneclickModal, [
    { provide: APP_CONSTS, useValue: { ENV: { ABI: '07731' } } },
    { provide: AuthServices, useValue: { autorizzaDispositiva } },
    { provide: GlobalServices, useValue: settings },
    { provide: LoadingService, useValue: { level: signal(0), during: (work: () => unknown) => work() } },
    { provide: ModalRef, useValue: { parameters: { id: 5, info: { codiceCredenziale: null }, authorised } } },
    { provide: Navigation, useValue: {} },
  ]);
  // Submits the form as the browser would. The short timer lets the chain of promises behind the
  // submit settle before the fixture is awaited.
  const confirm = async () => {
    page.find('form').dispatchEvent(new Event('submit'));
    await new Promise((resolve) => setTimeout(resolve, 10));
    await page.fixture.whenStable();
  };

  await confirm();
  expect(page.text('auth-error-message')).toBe('PIN errato');
  expect(authorised).not.toHaveBeenCalled();
  await confirm();
  // The id 5 is the one from the parameters. Two submits but one `authorised` call show that the
  // refused try was not reported.
  expect(autorizzaDispositiva).toHaveBeenLastCalledWith('ONECLICK', 5, {});
  expect(authorised).toHaveBeenCalledOnce();
  expect(page.text('outcome-heading h1')).toBe('Operazione effettuata');
});
