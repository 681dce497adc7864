import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { AtmSource } from './atm-source';
import { PlaceFinder } from './place-finder';
import { PlaceSource } from './place-source';

/** Finds cash machines. */
@Component({
  selector: 'atm-controller',
  host: { class: 'ion-page' },
  imports: [PlaceFinder, ScreenHeader],
  providers: [{ provide: PlaceSource, useClass: AtmSource }],
  template: `
    <screen-header backButton settingsButton label="atm.titolo" (back)="location.back()" />
    <place-finder />
  `,
})
export class AtmController {
  protected readonly location = inject(Location);
}
