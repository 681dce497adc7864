/*
 * Registers the F24 actions and one view, imported on demand, that four function codes share.
 */
import { Feature } from '../kastrel-domain-model/feature';
import { f24Actions } from './f24-actions';

const view = { load: () => import('./f24-views').then((m) => m.f24View), parts: ['kastrel-f24'] };

export const f24Feature: Feature = {
  actions: f24Actions,
  views: { F24SEMPLIFICATO: view, F24STANDARD: view, F24IDENTIFICATIVI: view, F24ACCISE: view },
};
