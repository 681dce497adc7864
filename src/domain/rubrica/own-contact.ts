import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { personOutline } from 'ionicons/icons';
import { GlobalServices } from '@/core/session/global-services';
import { IconCircle } from '@/kit/list/icon-circle';

/** The customer's name and picture, above their contacts. */
@Component({
  selector: 'own-contact',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconCircle, TranslatePipe],
  template: `
    @if (picture(); as picture) {
      <img alt="" [src]="picture" />
    } @else {
      <icon-circle [icon]="icon" />
    }
    <span>
      {{ name() }}
      <small>{{ 'rubrica.ilMioContatto' | translate }}</small>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 56px;
    }

    img {
      width: var(--kst-circle);
      height: var(--kst-circle);
      border-radius: 50%;
      object-fit: cover;
    }

    span {
      display: grid;
      line-height: 1.3;
      overflow-wrap: anywhere;
    }
  `,
})
export class OwnContact {
  private readonly global = inject(GlobalServices);

  protected readonly icon = personOutline;
  protected readonly picture = this.global.imageProfile;
  protected readonly name = computed(
    () => this.global.profiloUtente()?.datiUtente.datiPersonali.descrizione ?? '',
  );
}
