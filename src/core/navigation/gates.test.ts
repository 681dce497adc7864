import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RouteReuseStrategy, Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { RootContext } from '../root-context';
import { outOfSession } from './gates';
import { Navigation } from './navigation';
import { FreshScreens, stateRoutes } from './state-routes';
import { STATES, StateDefinition, States, stateNamed } from './states';

@Component({ template: '' })
class Screen {}

const screen = (url: string, more: Partial<StateDefinition> = {}): StateDefinition => ({
  url,
  load: async () => Screen,
  ...more,
});
const STATES_HERE: Readonly<Record<string, StateDefinition>> = {
  'app.auth.login': screen('app/login'),
  'app.auth.change': screen('app/change', { ofLogin: true }),
  'app.auth.contacts': screen('app/contacts'),
  'logged.home': screen('logged/home'),
  'logged.card': screen('logged/card'),
};

describe('the guard of the screens before the login', () => {
  let navigation: Navigation;
  let location: Location;

  beforeEach(() => {
    const routes = [
      { path: 'app', children: stateRoutes(STATES_HERE as States, 'app', [outOfSession]) },
      { path: 'logged', children: stateRoutes(STATES_HERE as States, 'logged') },
      { path: 'app/auth/login', redirectTo: 'app/login' },
    ];
    TestBed.configureTestingModule({
      providers: [
        provideRouter(routes),
        { provide: RouteReuseStrategy, useClass: FreshScreens },
        { provide: STATES, useValue: STATES_HERE },
      ],
    });
    navigation = TestBed.inject(Navigation);
    location = TestBed.inject(Location);
    TestBed.inject(Router).setUpLocationChangeListener();
  });

  const back = async () => {
    location.back();
    await new Promise((resolve) => setTimeout(resolve, 20));
  };

  it.each(['app/contacts', 'app/change'])('opens the login when %s is reloaded', async (url) => {
    await RouterTestingHarness.create(`/${url}`);
    expect(navigation.currentState()).toBe('app.auth.login');
  });

  it.each([
    ['app.auth.contacts', 'app.auth.contacts'],
    ['app.auth.change', 'app.auth.login'],
  ])('leads a customer who goes back to %s to %s', async (left, shown) => {
    await RouterTestingHarness.create('/app/login');
    await navigation.navigateTo(stateNamed(left));
    expect(navigation.currentState()).toBe(left);
    await navigation.enter('app.auth.login');
    await back();
    expect(navigation.currentState()).toBe(shown);
  });

  it('does not let a customer in a session go back to the login or its steps', async () => {
    await RouterTestingHarness.create('/app/login');
    await navigation.navigateTo(stateNamed('app.auth.change'));
    await navigation.enter('app.auth.login');
    TestBed.inject(RootContext).loggedIn.set(true);
    await navigation.enter('logged.home');
    await back();
    await back();
    await back();
    expect([navigation.currentState(), location.path()]).toEqual(['logged.home', '/logged/home']);
  });

  it('leads from the first screen of a session back to the home page, not to the login', async () => {
    await RouterTestingHarness.create('/app/login');
    TestBed.inject(RootContext).loggedIn.set(true);
    await navigation.enter(stateNamed('logged.card'));
    await back();
    expect([navigation.currentState(), location.path()]).toEqual(['logged.home', '/logged/home']);
  });
});
