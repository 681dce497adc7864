import type { FormGroup } from '@angular/forms';
import type { TranslateService } from '@ngx-translate/core';
import type { ContactSources } from '@/kit/elements/screen-header/screen-header';
import type { Loadable } from '@/kit/list/loadable';

/** Settings for the screen of a small request, which `<request-page>` shows. All texts are keys. */
export interface RequestScreen {
  readonly wizardName: string;
  /** Name of the request. */
  readonly label: string;
  /**
   * Added to the name of the request, for a customer who has left the screen: the card, for example. Text or text key.
   */
  readonly about?: () => string | undefined;
  /** `title` replaces `label` above the form; `done` is a message on the outcome. */
  readonly title?: string;
  readonly done?: string;
  readonly form: FormGroup;
  /** Data that must load before the form can show. */
  readonly needs?: Loadable<[], unknown>;
  /** The address book in the header fills the form from a contact. */
  readonly fromContact?: (contact: never) => unknown;
  /** The contacts that the address book then lists; by default the bank's. */
  readonly contactSources?: () => ContactSources | undefined;
  /** The header leads back to the screen that wanted the request, instead of to the menu. */
  readonly goBack?: () => unknown;
}

/** Name of the request with its current details, such as "Sblocco: 5312 …". */
export function requestName({ label, about }: RequestScreen, translate: TranslateService): string {
  return [label, about?.()]
    .filter((text) => !!text)
    .map((text): string => translate.instant(text!))
    .join(': ');
}
