/*
 * Offers shortcuts in a sheet and closes with the one the customer picks. It takes two steps: a
 * tap on a shortcut only stores it in `picked`, and the button in the footer then closes the sheet
 * with it. Shortcuts whose ids are in `taken` are disabled, so the same one can't be picked for a
 * second slot. The caller puts the result into the page.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { checkmarkCircle, linkOutline } from 'ionicons/icons';
import { MENU_ICONS } from '@/domain/menu/menu-icons';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { IconCircle } from '@/kit/list/icon-circle';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { QuickLink } from '../page-settings';

export interface LinkChoice {
  /**
   * The ids must be unique, as the template tracks the entries by them.
   */
  readonly links: readonly QuickLink[];
  /** Ids of the shortcuts that are already on the page. */
  readonly taken: readonly string[];
}

/** Lets the customer choose a shortcut. Closes with the chosen one. */
@Component({
  selector: 'quick-link-picker',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, CoreSheet, IconCircle, IonButton, TranslatePipe],
  template: `
    <core-sheet label="prelogin.titoloPagina.personalizza">
      <div class="content">
        <p>{{ 'prelogin.paginaIniziale.descrizioneSceltaQuickLinks' | translate }}</p>
        <div class="tiles">
          @for (link of choice.links; track link.id) {
            <button
              type="button"
              [disabled]="choice.taken.includes(link.id)"
              [attr.aria-pressed]="link === picked()"
              (click)="picked.set(link)"
            >
              <icon-circle [icon]="menuIcons[link.id] ?? icons.linkOutline" />
              {{ link.label | translate }}
              @if (link === picked()) {
                <core-icon [icon]="icons.checkmarkCircle" />
              }
            </button>
          }
        </div>
      </div>
      <footer>
        <ion-button expand="block" [disabled]="!picked()" (click)="modal.closeModal(picked())">{{
          'prelogin.paginaIniziale.applica' | translate
        }}</ion-button>
      </footer>
    </core-sheet>
  `,
  styleUrl: '../templates/pickers.css',
})
export class QuickLinkPicker {
  protected readonly modal = inject<ModalRef<QuickLink, LinkChoice>>(ModalRef);
  /**
   * The template finds the picked shortcut by comparing objects. This works because `picked` only
   * gets entries from this same list; a copy with an equal id would not be marked.
   */
  protected readonly choice = this.modal.parameters;
  protected readonly icons = { checkmarkCircle, linkOutline };
  /**
   * Not every id needs an icon in this table; the template falls back to the link icon.
   */
  protected readonly menuIcons = MENU_ICONS;
  /**
   * While this is `undefined`, the button in the footer is disabled, so the sheet can't be
   * confirmed without a choice.
   */
  protected readonly picked = signal<QuickLink | undefined>(undefined);
}
