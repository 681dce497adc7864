import { authFeature } from '../kastrel-auth/feature';
import { Feature } from '../kastrel-domain-model/feature';
import { homeFeature } from '../kastrel-home/feature';
import { messagesFeature } from '../kastrel-messaggi/feature';
import { mavRavFeature } from '../kastrel-payment-mavrav/feature';
import { transferFeature } from '../kastrel-payment-transfer/feature';
import { movementsFeature } from '../kastrel-saldomovimenti/feature';
import { mainFeature } from './feature';

/** Whoever adds a feature adds a line here. */
export const allFeatures: readonly Feature[] = [
  authFeature,
  mainFeature,
  messagesFeature,
  homeFeature,
  movementsFeature,
  transferFeature,
  mavRavFeature,
];
