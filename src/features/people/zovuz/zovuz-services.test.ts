import { TestBed } from '@angular/core/testing';
import { BaseApi } from '@/core/http/base-api';
import { ZovuzServices } from './zovuz-services';

it('caches the details of a link until its row shows another state', async () => {
  const doGet = vi.fn(async () => ({ id: 9 }));
  TestBed.configureTestingModule({ providers: [{ provide: BaseApi, useValue: { doGet } }] });
  const services = TestBed.inject(ZovuzServices);
  const read = (statoBonifico: string) => services.getDettaglio({ idZovuz: 5, statoBonifico });
  // Both reads must return the same object, because the app remembers for each object which actions are already done.
  expect(await read('SUBMITTED')).toBe(await read('SUBMITTED'));
  expect(doGet).toHaveBeenCalledOnce();
  await read('EXECUTED');
  expect(doGet).toHaveBeenCalledTimes(2);
});
