import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GlobalServices } from '@/core/session/global-services';
import { EnabledFunctions } from './enabled-functions';

const STANDING = 'logged.bonificiperiodici';

describe('EnabledFunctions', () => {
  it.each([
    ['BONIFICOSEPA', 'logged.transfer.sepa', 'logged.transfer.sepa', 'logged.transfer.sepa'],
    ['BONIFICOSEPA', 'logged.transfer.giroconto', null, null],
    ['BONIFICORIPETITIVO_REVOCA', `${STANDING}.elenco`, `${STANDING}.nuovo`, null],
    ['CARTAVELMORICARICA', 'logged.cartavelmo.ricarica.elenco', 'logged.cartavelmo.ricarica.nuova', null],
    ['BOLLETTINOPOSTALE', 'logged.bollettinipostali.premarcato', null, null],
    ['EBILLING', 'logged.cbill', null, null],
    ['PAYPAL', 'logged.home', null, null],
  ])('opens for %s with %s in the menu: %s, and for its limits: %s', (code, state, screen, forLimits) => {
    const flatMenu = signal({ [state]: 'CODE' });
    TestBed.configureTestingModule({ providers: [{ provide: GlobalServices, useValue: { flatMenu } }] });
    const functions = TestBed.inject(EnabledFunctions);
    expect(functions.checkAbilitazione(code)).toBe(screen);
    expect(functions.checkAbilitazioneLimiti(code)).toBe(forLimits);
  });
});
