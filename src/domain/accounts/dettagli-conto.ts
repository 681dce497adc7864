import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { printOutline, shareOutline } from 'ionicons/icons';
import { Share } from '@/device/share';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { StampaServices } from '@/orders/outcome/stampa-services';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { plainIban } from '@/core/formats/text-filters';
import { Profile } from '@/core/session/profile';
import { Rapporto } from '@/core/session/types';
import { estraiArray } from '@/core/utility/lists';

/** The customer's address and branch. */
export interface Anagrafe {
  readonly tipoVia?: string | null;
  readonly nomeVia?: string | null;
  readonly numeroVia?: string | null;
  readonly codiceAgenzia?: string | null;
  readonly descrizioneAgenzia?: string | null;
}

interface ShownAccount extends Rapporto {
  /** Set if branch, address and BIC should show, too. */
  readonly anagrafe?: Anagrafe;
  /** Prefix of the text keys, which belong to the list that opens the details. */
  readonly texts: string;
}

/** Shows the details that others need to pay into an account. A modal, opened with the account as parameter. */
@Component({
  selector: 'dettagli-conto',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [DetailRows, IconTiles, IonContent, ScreenHeader],
  template: `
    <screen-header [label]="account.texts + '.dettagliConto'" />
    <ion-content class="ion-padding">
      @if (account.alias) {
        <h2>{{ account.alias }}</h2>
      }
      <detail-rows [rows]="rows" />
      <icon-tiles [tiles]="tiles" />
    </ion-content>
  `,
  styles: `
    h2 {
      margin: 0 0 12px;
      font-size: var(--kst-text-title);
      overflow-wrap: anywhere;
    }
  `,
})
export class DettagliConto {
  protected readonly account = inject<ModalRef<void, ShownAccount>>(ModalRef).parameters;
  protected readonly rows = accountRows(this.account);

  private readonly sharing = inject(Share);
  private readonly prints = inject(StampaServices);
  private readonly profile = inject(Profile);

  /** What the customer can share: the account's IBAN, or its code if it has no IBAN. */
  private readonly shared = this.account.iban
    ? `IBAN: ${this.account.iban}`
    : this.account.codiceRapportoFormatoBanca &&
      `Codice rapporto: ${this.account.codiceRapportoFormatoBanca}`;

  protected readonly tiles: readonly IconTile[] = [
    ...(this.shared && this.sharing.available
      ? [
          {
            label: this.account.iban
              ? `${this.account.texts}.condividiIban`
              : 'generic.condividiConto.titolo',
            icon: shareOutline,
            run: () => this.condividi(),
          },
        ]
      : []),
    {
      label: `${this.account.texts}.stampaDettaglioConto`,
      icon: printOutline,
      run: () => this.stampaDettagliConto(),
    },
  ];

  private async condividi(): Promise<void> {
    await this.sharing.share({ text: `Nome: ${this.account.intestazione}, ${this.shared}` });
  }

  private stampaDettagliConto(): Promise<void> {
    return this.prints.apriDocumento(() => this.profile.stampaDettagliRapporto(this.account.id));
  }
}

function accountRows(account: ShownAccount): readonly DetailRow[] {
  const { intestazione, cointestatari, numeroConto, anagrafe, bic } = account;
  const iban = plainIban(account.iban);
  const key = `${account.texts}.conto`;
  const together = (between: string, ...parts: unknown[]) => parts.filter(Boolean).join(between);
  return [
    { label: `${key}.intestatario`, value: intestazione },
    { label: `${key}.cointestatari`, value: estraiArray(cointestatari).join(', ') },
    {
      label: `${key}.agenzia`,
      value: together(' - ', anagrafe?.codiceAgenzia, anagrafe?.descrizioneAgenzia),
    },
    {
      label: `${key}.indirizzo`,
      value: together(' ', anagrafe?.tipoVia, anagrafe?.nomeVia, anagrafe?.numeroVia),
    },
    { label: `${key}.iban`, value: iban, format: 'iban' },
    { label: `${key}.numeroConto`, value: numeroConto },
    { label: `${key}.bic`, value: anagrafe && bic },
    { label: `${key}.cin`, value: iban?.slice(4, 5) },
    { label: `${key}.abi`, value: iban?.slice(5, 10) },
    { label: `${key}.cab`, value: iban?.slice(10, 15) },
  ];
}
