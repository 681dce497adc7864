import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { preloginSettings } from '@/core/session/bank-parameters';
import { Feed } from './feeds-services';
import { CoreSegment } from '@/kit/fields/segment/core-segment';
import { PAGE_SETTINGS } from '../page-settings';

/** Tabs for the bank's news sources. */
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
  // With small text, the names of four networks fit side by side.
  styles: `
    :host {
      display: block;
      font-size: var(--kst-text-small);
    }
  `,
})
export class FeedTabs {
  /** Undefined while an article is shown: each tab then leads back to a list. */
  readonly chosen = input<Feed>();
  readonly chosenChange = output<Feed>();

  private readonly settings = preloginSettings(PAGE_SETTINGS);
  protected readonly segments = computed(() =>
    this.settings().feeds.map(({ tipoFeed }) => ({
      id: tipoFeed as string,
      label: `prelogin.feeds.tabTitle.${tipoFeed}`,
    })),
  );

  /** The first source. Only call it while a component is being created, because it injects the bank's parameters. */
  static first(): Feed | undefined {
    return preloginSettings(PAGE_SETTINGS)().feeds[0];
  }

  protected choose(kind: string): void {
    this.chosenChange.emit(this.settings().feeds.find(({ tipoFeed }) => tipoFeed === kind)!);
  }
}
