import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { businessOutline } from 'ionicons/icons';
import { formatNumber } from '@/core/formats/number-format';
import { preloginSettings } from '@/core/session/bank-parameters';
import { json, text } from '@/core/session/parameters';
import { Filiale, TrovaciServices } from './trovaci-services';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { SelectOption } from '@/kit/fields/select/core-select';
import { FoundPlaces, Place, PlaceSearch, PlaceSource, coordinates } from './place-source';

const KEY = 'prelogin.trovaciMorvale';
const BRANCHES = {
  atmMorvaleEndpoint: text('PRELOGIN.RICERCA_ATM.MORVALE_BANK.ENDPOINT_API', ''),
  atmMorvaleBranches: json<readonly { code: string; name: string }[]>(
    'PRELOGIN.RICERCA_ATM.MORVALE_BANK.TIPOLOGIE_ATM',
    [],
  ),
  atmMorvaleRaggio: text('PRELOGIN.RICERCA_ATM.MORVALE_BANK.RAGGIO', '30'),
};
const WEEK = ['lunedi', 'martedi', 'mercoledi', 'giovedi', 'venerdi', 'sabato'];

/** Branches of the linked bank, filtered by kind. */
@Injectable()
export class TrovaciSource extends PlaceSource {
  private readonly services = inject(TrovaciServices);
  private readonly settings = preloginSettings(BRANCHES);
  private readonly translate = inject(TranslateService);

  readonly placeholder = `${KEY}.indirizzoPlaceholder`;
  readonly optionLabel = `${KEY}.tipologia`;
  readonly noPosition = `${KEY}.impossibileAcquisireLaPosizione`;
  readonly way = `${KEY}.indicazioniStradali`;
  readonly precise = true;
  override readonly around = { latitude: 45.46, longitude: 9.19 };
  readonly options = this.settings().atmMorvaleBranches.map(({ code, name }): SelectOption => ({
    id: code,
    // The texts contain "{&}" instead of an ampersand, which would begin markup.
    label: (this.translate.instant(name) as string).replace('{&}', '&'),
  }));
  readonly option = this.options[0] ?? null;

  zoomOf(_: SelectOption | null, isStart: boolean): number | undefined {
    return isStart ? 12 : undefined;
  }

  async search({ text, around, option }: PlaceSearch): Promise<FoundPlaces> {
    const { atmMorvaleEndpoint, atmMorvaleRaggio } = this.settings();
    const { result, locationlat, locationlng } = await this.services.getMorvaleBranchLocator(
      atmMorvaleEndpoint,
      text || `${around?.latitude},${around?.longitude}`,
      atmMorvaleRaggio,
    );
    return {
      center: coordinates(locationlat, locationlng),
      // Without a selected kind, all branches are shown.
      places: result
        .filter(({ brand }) => !option || brand === option.id)
        .flatMap((branch) => this.toPlace(branch) ?? []),
    };
  }

  private toPlace(branch: Filiale): Place | undefined {
    const at = coordinates(branch.latitude, branch.longitude);
    const { address, postalCode, location, phone, email } = branch;
    return (
      at && {
        at,
        title: branch.locationDescription,
        lines: [
          [address, postalCode, location].filter(Boolean).join(' '),
          branch.distance == null
            ? ''
            : this.translate.instant(`${KEY}.kmDallaPosizioneIndicata`, {
                km: formatNumber(branch.distance, this.translate.currentLang()),
              }),
        ].filter(Boolean),
        icon: businessOutline,
        rows: this.rowsOf(branch),
        phone,
        email,
      }
    );
  }

  private rowsOf(branch: Filiale): readonly DetailRow[] {
    const yesNo = (label: string, is?: boolean): DetailRow => ({
      label: `${KEY}.${label}`,
      value: is ? `${KEY}.si` : `${KEY}.no`,
      format: 'key',
    });
    const today = new Date().getDay() - 1;
    return [
      yesNo('atmDisponibile', branch.atmService),
      yesNo('atmConVersamentoDisponibile', branch.atmDeposit),
      yesNo('mvSellBankingDisponibile', branch.selfbanking),
      { label: `${KEY}.fax`, value: branch.fax },
      { label: `${KEY}.orarioDiApertura`, heading: true },
      ...WEEK.map((day, index): DetailRow => ({
        label: index === today ? `${KEY}.oggi` : `${KEY}.giorni.${day}`,
        value: day === 'sabato' ? branch.Hour_Sat : branch['Hour_Mon-Fri'],
      })),
    ];
  }
}
