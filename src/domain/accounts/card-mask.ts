import { filtroOffuscaPan } from '@/core/formats/text-filters';
import { postloginSettings } from '@/core/session/bank-parameters';
import { bool, text } from '@/core/session/parameters';

const SETTINGS = {
  offuscaPan: bool('POSTLOGIN.CARTAVELMO.RICARICA.OFFUSCAPAN', true),
  mascheraOffPan: text('POSTLOGIN.CARTAVELMO.RICARICA.MASCHERAOFFPAN', '######******####'),
};

/**
 * Returns a function that hides digits of a card's number as the bank's parameters say. Call `cardMask` while the
 * screen is created.
 */
export function cardMask(): (pan: string | number | null | undefined) => string {
  const settings = postloginSettings(SETTINGS);
  return (pan) => filtroOffuscaPan(pan, settings().offuscaPan, settings().mascheraOffPan);
}
