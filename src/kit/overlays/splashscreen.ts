import { Component, afterNextRender, inject } from '@angular/core';
import { SplashScreen } from '@/device/splash-screen';
import { DynamicBaseUrl } from '../elements/dynamic-base-url/dynamic-base-url';
import { ModalRef } from './modal-ref';

const MOTTO_MS = 3000;

/** The bank's motto. It replaces the system's splash screen, and closes by itself. */
@Component({
  selector: 'kst-splashscreen',
  imports: [DynamicBaseUrl],
  template: '<img dynamic-base-url="images/motto.png" alt="" />',
  styles: `
    :host {
      display: grid;
      place-items: center;
      background: var(--kst-brand);
    }

    img {
      max-width: 80%;
    }
  `,
})
export class Splashscreen {
  constructor() {
    const modal = inject(ModalRef);
    const systemPicture = inject(SplashScreen);
    afterNextRender(() => void systemPicture.hide());
    setTimeout(() => modal.closeModal(), MOTTO_MS);
  }
}
