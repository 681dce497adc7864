import { Directive, computed, inject, input, linkedSignal } from '@angular/core';
import { IstitutoService } from '@/core/texts/istituto-service';

/**
 * A picture of the current bank: `<img dynamic-base-url="images/logo-header.png" alt="" />`. If the customer's brand
 * has no such picture, the bank's own one shows.
 */
@Directive({
  selector: 'img[dynamic-base-url]',
  host: { '[attr.src]': 'source()', '(error)': 'brand.set(istituto.brandOriginale)' },
})
export class DynamicBaseUrl {
  readonly path = input.required<string | null | undefined>({ alias: 'dynamic-base-url' });

  protected readonly istituto = inject(IstitutoService);
  protected readonly brand = linkedSignal({
    source: this.path,
    computation: () => this.istituto.getBrand(),
  });
  protected readonly source = computed(() =>
    this.path() ? `assets/banche/${this.istituto.getAbi()}/${this.brand()}/${this.path()}` : null,
  );
}
