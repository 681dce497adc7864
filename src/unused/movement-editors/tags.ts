import { ChangeDetectionStrategy, Component, inject, input, model, signal } from '@angular/core';
import { TagAndCategories } from './tag-and-categories';
import { TagEditor } from '@/domain/filing/tag-editor';

/** The tags of one movement; each change is saved at once. */
@Component({
  selector: 'tags',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TagEditor],
  template: `
    <tag-editor
      label="GENERIC.ADD_TAG_MOVEMENT"
      [tags]="tags()"
      [known]="known()"
      (tagsChange)="save($event)"
    />
  `,
})
export class Tags {
  readonly tags = model<readonly string[]>([]);
  readonly numeroOperazione = input.required<string>();
  readonly isMovimento = input(true);

  private readonly services = inject(TagAndCategories);
  protected readonly known = signal<readonly string[]>([]);

  constructor() {
    void this.loadTag();
  }

  protected async save(tags: readonly string[]): Promise<void> {
    const before = this.tags();
    this.tags.set(tags);
    await this.services
      .save(this.isMovimento(), { nativeId: this.numeroOperazione(), tags })
      .catch(() => this.tags.set(before));
    await this.loadTag();
  }

  private async loadTag(): Promise<void> {
    await this.services.getCategories().then(
      ({ tags }) => this.known.set(tags),
      () => undefined,
    );
  }
}
