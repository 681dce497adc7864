import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreField, FieldTarget } from '../../fields/field/core-field';
import { FieldControl } from '../../fields/field/field-control';
import { CoreIcon } from '../icon/core-icon';
import { AccountName } from '../smart-selector/account-name';
import { SHEET } from './sheet';

/** The frame of a field whose value is chosen in a sheet: it shows the value, and a tap opens the sheet. */
@Component({
  selector: 'sheet-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountName, CoreField, CoreIcon, FieldTarget, TranslatePipe],
  template: `
    <core-field #frame>
      <button
        fieldTarget
        type="button"
        role="combobox"
        aria-haspopup="dialog"
        [attr.aria-controls]="frame.id + '-sheet'"
        [attr.aria-expanded]="open()"
        [disabled]="disabled() || field.disabled()"
        (click)="tapped(frame.id + '-sheet')"
        (blur)="open() || field.leave()"
      >
        @if (text() && account()) {
          <account-name [label]="text()" />
        } @else if (text()) {
          {{ text() }}
        } @else if (field.shown().placeholder; as none) {
          <span class="field-placeholder">{{ none | translate }}</span>
        }
      </button>
      <core-icon class="field-unit" [icon]="icon()" />
    </core-field>
  `,
})
export class SheetField {
  readonly text = input.required<string>();
  /** The text is the number and the name of an account. */
  readonly account = input(false);
  readonly icon = input.required<string>();
  readonly disabled = input(false);
  /** Opens the sheet with these options of `ModalService.show`; settles when it has closed. */
  readonly choose = input.required<(options: object) => Promise<void>>();

  protected readonly field = inject(FieldControl);
  protected readonly open = signal(false);

  protected async tapped(id: string): Promise<void> {
    this.open.set(true);
    await this.choose()({ ...SHEET, htmlAttributes: { id } }).finally(() => this.open.set(false));
    this.field.leave();
  }
}
