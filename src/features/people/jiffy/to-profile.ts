import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { personOutline } from 'ionicons/icons';
import { Navigation } from '@/core/navigation/navigation';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';

/** Leads to the screen that shows the current membership. */
@Component({
  selector: 'to-profile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconTiles],
  template: '<icon-tiles [tiles]="tiles" />',
})
export class ToProfile {
  private readonly navigation = inject(Navigation);

  protected readonly tiles: readonly IconTile[] = [
    {
      label: 'jiffy.gestione.profilo',
      icon: personOutline,
      run: () => this.navigation.openAnew('logged.jiffy.profilo.info'),
    },
  ];
}
