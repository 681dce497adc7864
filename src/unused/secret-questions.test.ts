/*
 * Fills in a form's questions and checks which are sent.
 */
import { processaDomandeSegrete, processaDomandeSegreteAutenticazione } from './secret-questions';

it('sends only chosen questions whose two answers match', () => {
  const [pet, city, school, food] = processaDomandeSegrete(['pet', 'city', 'school', 'food']);
  Object.assign(pet!, { selected: true, risposta: 'Rex', ripetiRisposta: 'Rex' });
  // Only the case differs, which already counts as a mismatch.
  Object.assign(city!, { selected: true, risposta: 'Roma', ripetiRisposta: 'roma' });
  Object.assign(school!, { risposta: 'x', ripetiRisposta: 'x' });
  // Both answers are still empty: equal, yet left out.
  Object.assign(food!, { selected: true });
  expect(processaDomandeSegreteAutenticazione([pet!, city!, school!, food!])).toEqual(['pet|Rex']);
});
