const BY_ORIGIN: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  '28': { '26': 'BONIFICOSEPA', M6: 'BONIFICOFISCALE', M5: 'BONIFICOGIRO', J8: 'BONIFICOBIR' },
  '98': { TB: 'BOLLETTINOPOSTALESSB', '2Z': 'RICARICACELLULARE', '4F': 'PAGACI' },
  '16': {},
};
const BY_REASON: Readonly<Record<string, string>> = { ZV: 'PAGMAV', LU: 'PAGRAV', ON: 'BOLLETTINOBANCARIO' };

/** Function code of the order that produced a movement, from its reason and origin service; '' when none did. */
export function mappingCodiciMovimentoCodiceFunzione(causale: string, servizioProvenienza: string): string {
  const origin = BY_ORIGIN[servizioProvenienza];
  if (origin) return origin[causale] ?? '';
  if (servizioProvenienza === '18' && causale === 'NB') return 'BONIFICOESTERO';
  if (servizioProvenienza === '80' && causale === 'QO') return 'F24SEMPLIFICATO';
  return BY_REASON[causale] ?? '';
}
