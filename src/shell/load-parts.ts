import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { StateDefinition } from '@/core/navigation/states';
import { LanguageService } from '@/core/texts/language-service';

/** Loads the texts and the code of a screen before it opens. */
export const loadParts: CanActivateFn = async (route) => {
  const { parts = [], load } = route.data['state'] as StateDefinition;
  await Promise.all([inject(LanguageService).loadParts(parts), load()]);
  return true;
};
