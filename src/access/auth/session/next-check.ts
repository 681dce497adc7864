import { ParameterMap, number, readParameters } from '@/core/session/parameters';
import { Tokens } from '../gateway/tokens';

/** In seconds. */
export interface SessionTimes {
  /** Length of the countdown before a session ends. */
  readonly TIME_WARNING_TOKEN: number;
  /** How long before the end the access token is renewed, or the end of the session announced. */
  readonly TIME_WARNING_SESSIONE: number;
  /** Time without a touch after which the session ends. */
  readonly TIME_MAX_IDLE: number;
}

/** What the session needs now: a new token, a warning or its end. Otherwise the milliseconds until the next check. */
export type SessionNeed = 'REFRESH_TOKEN' | 'IDLE' | 'LAST_TOKEN' | 'OVER' | number;

export function readSessionTimes(postlogin: ParameterMap): SessionTimes {
  const times = readParameters(
    {
      TIME_WARNING_TOKEN: number('POSTLOGIN.SESSIONE_ACCESS_TOKEN_WARNING', 60),
      TIME_WARNING_SESSIONE: number('POSTLOGIN.SESSIONE_SCADENZA_DEFINITIVA_WARNING', 120),
      TIME_MAX_IDLE: number('POSTLOGIN.SESSIONE_TEMPO_IDLE_UTENTE', 240),
    },
    postlogin,
  );
  const isTooShort = times.TIME_MAX_IDLE <= times.TIME_WARNING_TOKEN;
  return isTooShort ? { ...times, TIME_MAX_IDLE: times.TIME_MAX_IDLE + times.TIME_WARNING_TOKEN } : times;
}

export function nextCheck(
  { timeRichiestaToken, response }: NonNullable<Tokens['lastTokenResponse']>,
  times: SessionTimes,
  lastInteraction: number,
  /** The customer has been told that the session can't be extended. */
  isEndAnnounced: boolean,
  /** Like all times here, by the `SessionClock`. */
  now: number,
): SessionNeed {
  const seconds = (now - timeRichiestaToken) / 1000;
  const idle = times.TIME_MAX_IDLE - times.TIME_WARNING_TOKEN - (now - lastInteraction) / 1000;
  if (idle <= 0) {
    return 'IDLE';
  }
  const { expires_in, refresh_expires_in } = response;
  let left, need: SessionNeed;
  if (refresh_expires_in < expires_in) {
    left = refresh_expires_in - seconds - (isEndAnnounced ? 0 : times.TIME_WARNING_SESSIONE);
    need = isEndAnnounced ? 'OVER' : 'LAST_TOKEN';
  } else {
    // Tokens with a short life are renewed after half of it, or renewals would follow each other without a pause.
    left = expires_in - seconds - Math.min(times.TIME_WARNING_SESSIONE, expires_in / 2);
    need = 'REFRESH_TOKEN';
  }
  return left <= 0 ? need : Math.min(left, idle) * 1000;
}
