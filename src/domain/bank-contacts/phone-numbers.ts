import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { callOutline } from 'ionicons/icons';
import { LinkOpener } from '@/device/link-opener';
import { logError } from '@/core/utility/log-error';
import { ItemList } from '@/kit/list/item-list';
import { ListEntry } from '@/kit/list/list-entry';
import { plainText } from '@/core/formats/plain-text';

/** Label, number and note can be text keys or plain texts. */
export interface PhoneNumber {
  readonly label?: string | null;
  readonly number: string | number;
  /** What the number is for. */
  readonly note?: string;
  readonly icon?: string;
  /** Shown instead of the icon: path of an image in the bank's folder. */
  readonly picture?: string;
}

/** The bank's phone numbers. A tap dials one. */
@Component({
  selector: 'phone-numbers',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ItemList],
  template: `<item-list [items]="numbers()" [entry]="entry" [emptyText]="emptyText()" [leadsTo]="dial" />`,
  styles: ':host { display: block; }',
})
export class PhoneNumbers {
  readonly numbers = input.required<readonly PhoneNumber[]>();
  /** Text key. */
  readonly emptyText = input('generic.campo.nessunRisultato');

  private readonly links = inject(LinkOpener);
  private readonly translate = inject(TranslateService);

  protected readonly entry = ({ label, note, number, icon, picture }: PhoneNumber): ListEntry => ({
    title: this.text(label),
    kind: [note, number]
      .map((text) => this.text(text))
      .filter(Boolean)
      .join(' · '),
    icon: icon ?? callOutline,
    picture,
  });

  protected readonly dial = ({ number }: PhoneNumber): void => {
    this.links
      .open(`tel:${this.text(number).replace(/\s/g, '')}`)
      .catch((error: unknown) => logError('A number could not be dialled', error));
  };

  private text(key: string | number | null | undefined): string {
    return key ? plainText(this.translate.instant(`${key}`)) : '';
  }
}
