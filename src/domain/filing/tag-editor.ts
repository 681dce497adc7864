import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addOutline } from 'ionicons/icons';
import { CoreField, FieldTarget } from '@/kit/fields/field/core-field';
import { FIELD } from '@/kit/fields/field/field-control';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { TagChips } from './tag-chips';

/** The tags of a movement, and a field to add one, which suggests the tags of the customer's other movements. */
@Component({
  selector: 'tag-editor',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreField, CoreIcon, FieldTarget, TagChips, TranslatePipe],
  hostDirectives: [FIELD],
  templateUrl: 'tag-editor.html',
  styleUrl: 'tag-editor.css',
})
export class TagEditor {
  readonly tags = input.required<readonly string[]>();
  readonly known = input<readonly string[]>([]);

  /** The new list of tags. The parent saves it, then updates `tags`. */
  readonly tagsChange = output<readonly string[]>();

  protected readonly text = signal('');
  /** The customer tried to add a tag that the movement already has. */
  protected readonly used = signal(false);
  protected readonly proposals = computed(() => this.known().filter((tag) => !this.tags().includes(tag)));
  protected readonly icons = { addOutline };

  protected add(): void {
    const tag = this.text().trim();
    this.used.set(this.tags().some((other) => `${other}`.toLowerCase() === tag.toLowerCase()));
    if (tag && !this.used()) {
      this.tagsChange.emit([...this.tags(), tag]);
    }
    this.text.set('');
  }

  protected remove(tag: string): void {
    this.tagsChange.emit(this.tags().filter((other) => other !== tag));
  }
}
