import { EnvironmentInjector, Injector, Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { modalController } from '@ionic/core/components';
import { defineCustomElement } from '@ionic/core/components/ion-modal.js';

/** Creates Ionic's modal around a component. This file is loaded when the first modal opens. */
export async function createModal(
  component: Type<unknown>,
  environment: EnvironmentInjector,
  injector: Injector,
  options: Partial<ModalOptions>,
): Promise<HTMLIonModalElement> {
  defineCustomElement();
  const providers = [
    { provide: AngularDelegate, deps: [] },
    { provide: ConfigToken, useValue: {} },
  ];
  const delegate = Injector.create({ parent: environment, providers }).get(AngularDelegate);
  const modal = await modalController.create({
    ...options,
    component,
    delegate: delegate.create(environment, injector),
  });
  // Screen readers name the dialog by its heading.
  modal.addEventListener('ionModalWillPresent', () => {
    const heading = modal.querySelector('h1')?.textContent?.trim();
    modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', heading || document.title);
  });
  // A closing modal would take the focus back from the form below, and the customer's typing would be lost.
  modal.addEventListener('ionModalWillDismiss', () => (modal.focusTrap = false));
  // Ionic leaves the screen below hidden from screen readers if two modals close at once.
  void modal.onDidDismiss().then(() => {
    const others = [...document.querySelectorAll('ion-modal, ion-alert')].filter(
      (overlay) => overlay !== modal && !overlay.classList.contains('overlay-hidden'),
    );
    if (!others.length) document.getElementById('ion-view-container-root')?.removeAttribute('aria-hidden');
  });
  return modal;
}
