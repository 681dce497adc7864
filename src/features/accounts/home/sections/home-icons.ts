import { Injector } from '@angular/core';
import {
  calendarOutline,
  createOutline,
  documentOutline,
  locationOutline,
  notificationsOutline,
} from 'ionicons/icons';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import type { StateName } from '@/core/navigation/states';
import { WexaServices } from '@/domain/offers/wexa-services';

/** A link to a screen that customers often use. */
export interface HomeIcon {
  readonly state: StateName;
  readonly icon: string;
  /** Text key. */
  readonly label: string;
  /** Loads the number of new items there; null if the customer may not open the screen. */
  readonly news?: (injector: Injector) => Promise<number | null>;
}

/** A response that isn't a number counts as no new items. */
const count = (path: string) => async (injector: Injector) =>
  Number(await injector.get(BaseApi).doGet<unknown>(KDM_CONSTS.ABI_USER_URL_PREFIX + path)) || 0;

/** Icons by their id in the bank's parameters. An icon only shows if the app has its screen. */
export const HOME_ICONS: Readonly<Record<string, HomeIcon>> = {
  documenti: {
    state: 'logged.documenti',
    icon: documentOutline,
    label: 'home.sottomenu.documenti',
    news: count('/documentale/nuovi'),
  },
  messaggi: {
    state: 'logged.messaggi',
    icon: notificationsOutline,
    label: 'home.sottomenu.messaggi',
    news: count('/messaggi/nuovi'),
  },
  calendario: {
    state: 'logged.calendario.appuntamenti',
    icon: calendarOutline,
    label: 'home.sottomenu.calendario',
    news: count('/calendario/appuntamenti/oggi'),
  },
  filiali: { state: 'logged.atm', icon: locationOutline, label: 'home.sottomenu.trovaAtm' },
  firmadocumenti: {
    state: 'logged.wexa.firmadocumenti',
    icon: createOutline,
    label: 'home.sottomenu.firmaDocumenti',
    news: async (injector) => {
      const { abilitazione, numeroProcessi } = await injector.get(WexaServices).getParameters();
      return abilitazione === false ? null : Number(numeroProcessi ?? 0);
    },
  },
};
