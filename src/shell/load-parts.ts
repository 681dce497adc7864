import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { StateDefinition } from '@/core/navigation/states';
import { LanguageService } from '@/core/texts/language-service';

/** A screen opens with its texts; its code is on the way meanwhile. */
export const loadParts: CanActivateFn = async (route) => {
  const { parts = [], load } = route.data['state'] as StateDefinition;
  await Promise.all([inject(LanguageService).loadParts(parts), load()]);
  return true;
};
