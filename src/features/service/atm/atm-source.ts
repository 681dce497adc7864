import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  businessOutline,
  cardOutline,
  cashOutline,
  desktopOutline,
  globeOutline,
  storefrontOutline,
  walletOutline,
} from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { serverResultToArray } from '@/core/utility/lists';
import { Coordinates } from '@/device/position';
import { APP_CONSTS } from '@/core/app-consts';
import { BaseApi } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
import { preloginSettings } from '@/core/session/bank-parameters';
import { Parameter, json } from '@/core/session/parameters';
import { IstitutoService } from '@/core/texts/istituto-service';
import { SelectOption } from '@/kit/fields/select/core-select';
import { FoundPlaces, Place, PlaceSearch, PlaceSource, coordinates } from './place-source';

interface Atm {
  readonly 'kastrel.hb.ws.ricercaatm.atm': {
    readonly latitude: string;
    readonly longitude: string;
    readonly title?: string;
    readonly description?: string;
    readonly nomeIstituto?: string;
    readonly type?: string;
  };
}

/** Sent to the server as received in the bank's parameters. */
const atmMirdotAbilitato: Parameter<string | undefined> = {
  key: 'ATM_MIRDOT_ABILITA',
  standard: undefined,
  read: (value) => `${value}` || undefined,
};

const ATM = {
  atmMirdotAbilitato,
  parametriAtmStandard: json<{
    readonly RAGGIO_KM: { readonly raggi: readonly (number | 'NONE')[]; readonly raggio_default: string };
  }>('PRELOGIN.RICERCA_ATM.STANDARD.PARAMETRI', {
    RAGGIO_KM: { raggi: [10, 25, 50, 100, 200, 'NONE'], raggio_default: '10' },
  }),
};

/** Icons by the server's kinds of places. Other kinds get the icon for cash. */
const ICONS: Readonly<Record<string, string>> = {
  MIRDOT: cardOutline,
  EVOLUTO: walletOutline,
  FILIALE_CON_ATM: businessOutline,
  SOLO_FILIALE: storefrontOutline,
  'ATMWeb e SelfService': desktopOutline,
  'ATM Web': globeOutline,
};

/** Radius in kilometres for a search without a limit. */
const EVERYWHERE = 99999;
const START_ZOOM = 11;
const ZOOM: Readonly<Record<string, number>> = { 1: 13, 5: 11, 10: 10, 25: 9, 50: 8, 100: 7 };
const FARTHEST_ZOOM = 6;

/** Finds cash machines and branches within a distance, also those of other banks. */
@Injectable()
export class AtmSource extends PlaceSource {
  private readonly api = inject(BaseApi);
  private readonly endpoint = inject(Endpoint);
  private readonly http = inject(HttpClient);
  private readonly istituto = inject(IstitutoService);
  private readonly places = inject(APP_CONSTS).ENV.SERVIZI_ESTERNI.ricercaLuoghi;
  private readonly settings = preloginSettings(ATM);
  private readonly translate = inject(TranslateService);
  private readonly radius = this.settings().parametriAtmStandard.RAGGIO_KM;

  readonly placeholder = 'atm.form.cerca';
  readonly optionLabel = 'atm.form.distanza';
  readonly noPosition = 'atm.posizioneAssente';
  readonly way = 'atm.mappaDettaglio.apriNavigatore';
  readonly precise = false;
  readonly options = this.radius.raggi.map((id): SelectOption => ({
    id,
    label: id === 'NONE' ? this.translate.instant('atm.nessunLimite') : `${id} km`,
  }));
  readonly option =
    this.options.find(({ id }) => `${id}` === this.radius.raggio_default) ?? this.options[0] ?? null;

  zoomOf(option: SelectOption | null, isStart: boolean): number {
    return isStart ? START_ZOOM : (ZOOM[`${option?.id}`] ?? FARTHEST_ZOOM);
  }

  async search({ text, around, option }: PlaceSearch): Promise<FoundPlaces> {
    const center = text ? await this.locate(text) : around;
    if (text && !center) {
      return { places: [] };
    }
    const { tradingUrl } = this.endpoint.getCurrentEndpoint();
    const found = await this.api.doGet<readonly Atm[] | Atm | null>(
      `${tradingUrl}/ricercaatm/${this.istituto.getAbi()}/radius`,
      {
        latitude: center?.latitude,
        longitude: center?.longitude,
        radius: option?.id === 'NONE' ? EVERYWHERE : Number(option?.id ?? EVERYWHERE),
        mirdot: this.settings().atmMirdotAbilitato,
      },
    );
    return { center, places: serverResultToArray<Atm>(found).flatMap((atm) => toPlace(atm) ?? []) };
  }

  /** The first result is the best known place of that name. */
  private async locate(q: string): Promise<Coordinates | undefined> {
    const params = { q, format: 'json' };
    const [place] = await firstValueFrom(
      this.http.get<readonly { readonly lat: string; readonly lon: string }[]>(this.places, { params }),
    );
    return place && coordinates(place.lat, place.lon);
  }
}

function toPlace({ 'kastrel.hb.ws.ricercaatm.atm': atm }: Atm): Place | undefined {
  const at = atm && coordinates(atm.latitude, atm.longitude);
  return (
    at && {
      at,
      title: atm.title ?? '',
      lines: [atm.description, atm.nomeIstituto].flatMap((line) => line || []),
      icon: ICONS[atm.type ?? ''] ?? cashOutline,
    }
  );
}
