import { filtroOffuscaPan } from '../kastrel-core/formats/text-filters';
import { postloginSettings } from '../kastrel-core/session/bank-parameters';
import { bool, text } from '../kastrel-core/session/parameters';

const SETTINGS = {
  offuscaPan: bool('POSTLOGIN.CARTAVELMO.RICARICA.OFFUSCAPAN', true),
  mascheraOffPan: text('POSTLOGIN.CARTAVELMO.RICARICA.MASCHERAOFFPAN', '######******####'),
};

/** Shows a card's number as the bank wants it to show. Made while the screen is created. */
export function cardMask(): (pan: string | null | undefined) => string {
  const settings = postloginSettings(SETTINGS);
  return (pan) => filtroOffuscaPan(pan, settings().offuscaPan, settings().mascheraOffPan);
}
