import { movementFields, movementQuery } from './movement-filter';

const group = (id: string) => ({ id, label: id, segno: id.slice(-1) });

describe('the filter of the movements', () => {
  it.each([
    ['all movements if nothing is filled in', {}, {}],
    ['groups of movements', { gruppi: [group('BONIA'), group('F24D')] }, { gruppi: 'BONIA,F24D' }],
    ['a range of amounts', { importoDa: 10.5, importoA: 0 }, {}],
    ['no lowest amount if it cannot be read', { importoDa: NaN, importoA: 20 }, { importoDa: null }],
    ['a keyword', { descrizione: 'affitto' }, { descrizione: undefined, keyword: 'affitto' }],
  ])('asks the server for %s', (_, filled, asked) => {
    const fields = movementFields();
    fields.patchValue(filled as never);
    const period = { dataIniziale: '2026-03-01', dataFinale: '2026-03-31' } as const;
    const nothing = { ...period, gruppi: null, importoDa: null, importoA: null, keyword: null };
    expect(movementQuery({ ...period, ...fields.getRawValue() })).toEqual({
      ...nothing,
      ...filled,
      ...asked,
    });
  });
});
