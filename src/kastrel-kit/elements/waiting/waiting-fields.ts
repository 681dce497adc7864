import { ChangeDetectionStrategy, Component } from '@angular/core';

/** In the place of a form whose fields depend on what is still being read. */
@Component({
  selector: 'waiting-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `
    @for (field of fields; track field) {
      <span class="waiting">Conto di addebito</span>
      <div></div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    span {
      display: block;
      font-size: var(--kst-text-small);
    }

    div {
      height: var(--kst-tap);
      margin: 4px 0 14px;
      border-radius: var(--kst-radius-small);
      background: var(--kst-placeholder);
    }
  `,
})
export class WaitingFields {
  protected readonly fields = [1, 2, 3, 4, 5];
}
