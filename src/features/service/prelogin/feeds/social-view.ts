import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { openLink, outsideAddress } from '@/core/utility/open-link';
import { SocialPage } from './social-feeds';

/** The bank's page on a social network. A tap on the page or a post opens it on the network's website. */
@Component({
  selector: 'social-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, TranslatePipe],
  templateUrl: '../templates/social-view.html',
  styleUrl: '../templates/social-view.css',
})
export class SocialView {
  readonly page = input.required<SocialPage>();

  private readonly links = inject(LinkOpener);
  protected readonly outsideAddress = outsideAddress;

  protected open(address?: string): void {
    void openLink(this.links, address);
  }
}
