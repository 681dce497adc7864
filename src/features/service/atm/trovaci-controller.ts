import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { PlaceFinder } from './place-finder';
import { PlaceSource } from './place-source';
import { TrovaciSource } from './trovaci-source';

/** The branches of the linked bank. */
@Component({
  selector: 'trovaci-controller',
  host: { class: 'ion-page' },
  imports: [PlaceFinder, ScreenHeader],
  providers: [{ provide: PlaceSource, useClass: TrovaciSource }],
  template: `
    <screen-header topLevel settingsButton label="prelogin.titoloPagina.trovaci" (back)="location.back()" />
    <place-finder />
  `,
})
export class TrovaciController {
  protected readonly location = inject(Location);
}
