import { Component } from '@angular/core';
import { DynamicBaseUrl } from '../elements/dynamic-base-url/dynamic-base-url';

/** Header of a modal that belongs to no screen: the bank's logo, and the buttons placed inside the element. */
@Component({
  selector: 'logo-header',
  imports: [DynamicBaseUrl],
  template: '<img dynamic-base-url="images/logo-header.png" alt="" /><ng-content />',
  styles: `
    :host {
      display: flex;
      position: relative;
      flex: none;
      align-items: center;
      justify-content: center;
      min-height: 56px;
      padding-top: var(--ion-safe-area-top, 0);
      background: var(--kst-page);
    }

    img {
      height: 24px;
    }
  `,
})
export class LogoHeader {}
