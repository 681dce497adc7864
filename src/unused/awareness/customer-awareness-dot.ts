import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { CustomerAwareness } from './customer-awareness';
import { HideTutorial } from './hide-tutorial';
import { TUTORIALS, TutorialCode, bubbleOf } from './tutorials';

/** A dot that marks something new. A tap opens a bubble with a hint. Closing the bubble removes the dot, too. */
@Component({
  selector: 'customer-awareness-dot',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(keydown.escape)': 'open() && close()' },
  imports: [HideTutorial, RichText, TranslatePipe],
  templateUrl: 'customer-awareness-dot.html',
  styleUrl: 'customer-awareness-dot.css',
})
export class CustomerAwarenessDot {
  readonly code = input.required<TutorialCode>();

  private readonly awareness = inject(CustomerAwareness);
  private readonly translate = inject(TranslateService);

  protected readonly open = signal(false);
  protected readonly texts = signal<readonly string[]>([]);
  protected readonly shown = computed(
    () => TUTORIALS[this.code()].bubble && (this.open() || this.awareness.checkShowTutorial(this.code())),
  );
  protected readonly hasSlides = computed(() => TUTORIALS[this.code()].slides > 0);

  protected async toggle(): Promise<void> {
    if (this.open()) {
      this.close();
    } else {
      await this.awareness.loadTexts();
      this.texts.set(bubbleOf(this.code(), this.translate) ?? []);
      this.open.set(true);
    }
  }

  protected async showTutorial(): Promise<void> {
    this.close();
    await this.awareness.showTutorial(this.code());
  }

  protected close(): void {
    this.open.set(false);
    this.awareness.close(this.code());
  }
}
