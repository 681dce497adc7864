import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** Placeholders for a form whose fields depend on data that is still loading. */
@Component({
  selector: 'waiting-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `
    @for (field of fields(); track $index) {
      <div></div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    div {
      height: 58px;
      margin-bottom: 10px;
      border-radius: var(--kst-radius-small);
      background: var(--kst-placeholder);
    }
  `,
})
export class WaitingFields {
  readonly count = input(5);

  protected readonly fields = computed(() => Array.from({ length: this.count() }));
}
