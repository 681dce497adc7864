import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { preloginSettings } from '@/core/session/bank-parameters';
import { Feed } from './feeds-services';
import { CoreSegment } from '@/kit/fields/segment/core-segment';
import { PAGE_SETTINGS } from '../page-settings';

/** The sources of news that the bank has. */
@Component({
  selector: 'feed-tabs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSegment],
  template: `
    @if (segments().length > 1) {
      <core-segment
        label="prelogin.titoloPagina.newsEsocial"
        [segments]="segments()"
        [chosen]="chosen()?.tipoFeed ?? ''"
        (chosenChange)="choose($event)"
      />
    }
  `,
  // The names of four networks fit beside each other.
  styles: `
    :host {
      display: block;
      font-size: var(--kst-text-small);
    }
  `,
})
export class FeedTabs {
  /** None while an article shows: each of them leads back to a list. */
  readonly chosen = input<Feed>();
  readonly chosenChange = output<Feed>();

  private readonly settings = preloginSettings(PAGE_SETTINGS);
  protected readonly segments = computed(() =>
    this.settings().feeds.map(({ tipoFeed }) => ({
      id: tipoFeed as string,
      label: `prelogin.feeds.tabTitle.${tipoFeed}`,
    })),
  );

  /** For who is being created. */
  static first(): Feed | undefined {
    return preloginSettings(PAGE_SETTINGS)().feeds[0];
  }

  protected choose(kind: string): void {
    this.chosenChange.emit(this.settings().feeds.find(({ tipoFeed }) => tipoFeed === kind)!);
  }
}
