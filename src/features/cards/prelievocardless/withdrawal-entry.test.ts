import { TestBed } from '@angular/core/testing';
import { Navigation } from '@/core/navigation/navigation';
import { NotifyService } from '@/kit/overlays/notify-service';
import { PrelievoCardlessServices, Refusal } from './prelievo-cardless-services';
import { WithdrawalEntry } from './withdrawal-entry';

it('loads suggested amounts and a pending withdrawal in parallel, and reports only the error of the amounts', async () => {
  const asked: string[] = [];
  const refuse = (name: string, code: number) => async () => {
    asked.push(name);
    throw new Refusal(code);
  };
  TestBed.configureTestingModule({
    providers: [
      WithdrawalEntry,
      { provide: Navigation, useValue: {} },
      { provide: NotifyService, useValue: {} },
      {
        provide: PrelievoCardlessServices,
        useValue: { valorisuggeriti: refuse('amounts', 1), verificaprelievi: refuse('under way', 2) },
      },
    ],
  });
  await expect(TestBed.inject(WithdrawalEntry).find()).rejects.toMatchObject({ code: 1 });
  expect(asked.sort()).toEqual(['amounts', 'under way']);
});
