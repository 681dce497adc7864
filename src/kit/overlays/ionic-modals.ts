import { EnvironmentInjector, Injector, Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { modalController } from '@ionic/core/components';
import { defineCustomElement } from '@ionic/core/components/ion-modal.js';

/** Ionic's modal around a component. This file is loaded when the first one opens. */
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
  // Screen readers call the dialog by its heading.
  modal.addEventListener('ionModalWillPresent', () => {
    const heading = modal.querySelector('h1')?.textContent?.trim();
    modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', heading || document.title);
  });
  // While it closes it would take the focus from the form below, and what is typed there would go anywhere.
  modal.addEventListener('ionModalWillDismiss', () => (modal.focusTrap = false));
  // Of two that close at once each leaves it to the other to uncover the screen below for screen readers.
  void modal.onDidDismiss().then(() => {
    const others = [...document.querySelectorAll('ion-modal, ion-alert')].filter(
      (overlay) => overlay !== modal && !overlay.classList.contains('overlay-hidden'),
    );
    if (!others.length) document.getElementById('ion-view-container-root')?.removeAttribute('aria-hidden');
  });
  return modal;
}
