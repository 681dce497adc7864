import { Component, computed, inject } from '@angular/core';
import { IstitutoService } from '@/core/texts/istituto-service';

/** The animated loading picture of the current bank. */
@Component({
  selector: 'kst-loader',
  template: '<img width="50" height="50" alt="" [src]="source()" />',
  styles: ':host, img { display: block; }',
})
export class KstLoader {
  private readonly istituto = inject(IstitutoService);

  protected readonly source = computed(
    () => `assets/banche/${this.istituto.getAbi()}/${this.istituto.brandOriginale}/images/loader/loader.gif`,
  );
}
