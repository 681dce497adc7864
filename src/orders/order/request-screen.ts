import type { FormGroup } from '@angular/forms';
import type { TranslateService } from '@ngx-translate/core';
import type { ContactSources } from '@/kit/elements/screen-header/screen-header';
import type { Loadable } from '@/kit/list/loadable';

/** The form with which a small request begins, as `<request-page>` shows it. All texts are keys. */
export interface RequestScreen {
  readonly wizardName: string;
  /** What is asked for. */
  readonly label: string;
  /** For which card, or which way: as the form says it at the tap. Text key or ready text for who has left meanwhile. */
  readonly about?: () => string | undefined;
  /** Above the form and above the outcome, where these say something else. */
  readonly title?: string;
  readonly done?: string;
  readonly form: FormGroup;
  /** What the form cannot do without: it shows once this has been read. */
  readonly needs?: Loadable<[], unknown>;
  /** The address book in the header fills the form from a contact. */
  readonly fromContact?: (contact: never) => unknown;
  /** Whom the address book lists then; by default the bank's contacts. */
  readonly contactSources?: () => ContactSources | undefined;
  /** The header leads back to the screen that wanted the request, instead of to the menu. */
  readonly goBack?: () => unknown;
}

/** "Sblocco: 5312 …": names the request as it stands. */
export function requestName({ label, about }: RequestScreen, translate: TranslateService): string {
  return [label, about?.()]
    .filter((text) => !!text)
    .map((text): string => translate.instant(text!))
    .join(': ');
}
