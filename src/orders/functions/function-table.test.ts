import { mappingCodiciMovimentoCodiceFunzione } from './function-table';

describe('mappingCodiciMovimentoCodiceFunzione', () => {
  it.each([
    ['28', '26', 'BONIFICOSEPA'],
    ['18', 'NB', 'BONIFICOESTERO'],
    ['28', 'NB', ''],
    ['80', 'ZV', 'PAGMAV'],
    // Service 16 uses reason codes of its own.
    ['16', 'ZV', ''],
  ])('finds for service %s and reason %s: "%s"', (origin, reason, code) => {
    expect(mappingCodiciMovimentoCodiceFunzione(reason, origin)).toBe(code);
  });
});
