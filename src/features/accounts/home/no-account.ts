import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HomeData } from './home-data';
import { ReadingState } from '@/kit/list/reading-state';

/** What a section shows that tells of an account, as long as there is none. */
@Component({
  selector: 'no-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ReadingState, TranslatePipe],
  template: `
    <reading-state [reading]="parametri" />
    @if (parametri.value()) {
      {{ 'home.nessunConto' | translate }}
    }
  `,
})
export class NoAccount {
  protected readonly parametri = inject(HomeData).parametri;
}
