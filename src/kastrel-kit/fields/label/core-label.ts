import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { helpCircleOutline } from '../../elements/icon/start-icons';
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
  /** Text keys; a ready text passes unchanged. */
  readonly label = input('');
  readonly tooltip = input<string>();
  /** What stands in the field while it is empty. */
  readonly placeholder = input('');
  readonly required = input(false, { transform: booleanAttribute });
  /** Id of the control that the label names. */
  readonly for = input<string>();

  private readonly translate = inject(TranslateService);
  protected readonly help = signal(false);
  protected readonly helpIcon = helpCircleOutline;

  /** A help that says no more than what is there already is none. */
  protected readonly helps = computed(() => {
    const tooltip = this.tooltip();
    const text = (key: string) => (key ? `${this.translate.translate(key)()}`.trim() : '');
    return !!tooltip && !['', text(this.label()), text(this.placeholder())].includes(text(tooltip));
  });
}
