/*
 * Contributes one gate, whose module is imported when its loader runs.
 */
import { Feature } from '../kastrel-domain-model/feature';

export const messagesFeature: Feature = {
  gates: [() => import('./messaggi-accettazione-services').then((m) => m.acceptanceGate)],
};
