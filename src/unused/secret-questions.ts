/** A secret question as a form shows it. */
export interface DomandaSegreta {
  readonly name: string;
  selected: boolean;
  risposta: string;
  ripetiRisposta: string;
}

export function processaDomandeSegrete(names: readonly string[] | null | undefined): DomandaSegreta[] {
  return (names ?? []).map((name) => ({ name, selected: false, risposta: '', ripetiRisposta: '' }));
}

/** The answers in the format of requests. Leaves out questions that aren't chosen, or without two equal answers. */
export function processaDomandeSegreteAutenticazione(
  questions: readonly DomandaSegreta[] | null | undefined,
): string[] {
  return (questions ?? [])
    .filter(({ selected, risposta, ripetiRisposta }) => selected && risposta && risposta === ripetiRisposta)
    .map(({ name, risposta }) => `${name}|${risposta}`);
}
