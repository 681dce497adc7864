import { ChangeDetectionStrategy, Component, booleanAttribute, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { helpCircleOutline } from 'ionicons/icons';
import { CoreIcon } from '../../elements/icon/core-icon';

/** The label of a field or of a control that has none of its own, with its star and its help. */
@Component({
  selector: 'core-label',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  templateUrl: 'core-label.html',
  styleUrl: 'core-label.css',
})
export class CoreLabel {
  /** Text keys; a ready text passes unchanged. An empty `tooltip` still has its icon. */
  readonly label = input('');
  readonly tooltip = input<string>();
  readonly required = input(false, { transform: booleanAttribute });
  readonly labelNotUppercase = input(false, { transform: booleanAttribute });
  /** Id of the control that the label names. */
  readonly for = input<string>();

  protected readonly help = signal(false);
  protected readonly helpIcon = helpCircleOutline;
}
