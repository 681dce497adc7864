import { inject } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import type { SessionTask } from '@/domain/feature/session-task';
import { EnabledFunctions } from '@/orders/functions/enabled-functions';
import { WITHDRAWAL } from './cardless-withdrawal';
import { PrelievoCardlessServices } from './prelievo-cardless-services';

/**
 * When a session starts, opens an approved withdrawal whose result the customer hasn't seen, unless they have already
 * left the home page.
 */
export const showPendingWithdrawal: SessionTask = async ({ end }) => {
  const navigation = inject(Navigation);
  const services = inject(PrelievoCardlessServices);
  const screen = inject(EnabledFunctions).checkAbilitazione('PRELIEVOCARDLESS');
  if (!screen) return;
  const { stato, letturaNotifica } = (await services.verificaprelievi().catch(() => undefined)) ?? {};
  const isUnderWay = stato === WITHDRAWAL.authorised || stato === WITHDRAWAL.toPayOut;
  const isPaidOutUnseen = stato === WITHDRAWAL.paidOut && letturaNotifica === 'N';
  const isHome = !end.aborted && navigation.currentState() === 'logged.home';
  if (isHome && (isUnderWay || isPaidOutUnseen)) await navigation.navigateTo(screen);
};
