import { Injector, inject } from '@angular/core';
import { GlobalServices } from '@/core/session/global-services';
import type { SessionTask } from '@/domain/feature/session-task';

/** From now on by the bank's own times. Only the session of a password grant is watched. */
export const watchSession: SessionTask = async ({ parameters, end }) => {
  const injector = inject(Injector);
  if (!inject(GlobalServices).abilitaSessionTimeout()) return;
  const { SessionTimeoutService } = await import('./session-timeout-service');
  if (!end.aborted) injector.get(SessionTimeoutService).avviaTimerPostLogin(parameters);
};
