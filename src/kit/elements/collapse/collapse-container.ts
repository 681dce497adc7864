import {
  ChangeDetectionStrategy,
  Component,
  afterNextRender,
  booleanAttribute,
  input,
  model,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronDownOutline, chevronUpOutline } from 'ionicons/icons';
import { FieldSection } from '../../fields/field/field-section';
import { CoreIcon } from '../icon/core-icon';

/**
 * A card whose header opens and closes its body. To show consecutive ones as rows of one card, wrap them in an element
 * of the class `sections`.
 */
@Component({
  selector: 'collapse-container',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  template: `
    @if (isCollapsable() && !headerHidden()) {
      <h2>
        <button type="button" [attr.aria-expanded]="isOpen()" (click)="showHide()">
          @if (icon(); as icon) {
            <core-icon [icon]="icon" />
          }
          <span>{{ label() | translate }}</span>
          @if (news(); as count) {
            <em>{{ count }}</em>
          }
          <core-icon [icon]="isOpen() ? headerIconCollapse() : headerIcon()" />
        </button>
      </h2>
    }
    @if (isOpen()) {
      <div><ng-content /></div>
    }
  `,
  styleUrl: 'collapse-container.css',
  providers: [{ provide: FieldSection, useExisting: CollapseContainer }],
})
export class CollapseContainer implements FieldSection {
  /** Text key. */
  readonly label = input('');
  /** Data of 'ionicons/icons'. */
  readonly icon = input('');
  /** Number of new items in the body, shown in the header. */
  readonly news = input(0);
  readonly headerIcon = input(chevronDownOutline);
  readonly headerIconCollapse = input(chevronUpOutline);

  readonly isOpen = model(false);
  readonly isCollapsable = input(true, { transform: booleanAttribute });
  /** Removes the header after the first tap. */
  readonly hideHeaderOnTap = input(false, { transform: booleanAttribute });

  /** Emits before the body opens or closes, and once at the start if the body is open. */
  readonly headerTap = output();

  protected readonly headerHidden = signal(false);

  constructor() {
    afterNextRender(() => this.isOpen() && this.headerTap.emit());
  }

  protected showHide(): void {
    this.headerTap.emit();
    this.isOpen.update((open) => !open);
    this.headerHidden.set(this.hideHeaderOnTap());
  }
}
