import { HttpParams, HttpRequest } from '@angular/common/http';
import type { ElencoMovimenti, Istogramma } from '@/domain/accounts/movimenti';
import { movementAnswer } from './movement-answers';

const movimento = (descrizione: string, dataContabile: string, totale: number, causale: string) => ({
  descrizione,
  dataContabile,
  totale,
  causale,
  segno: totale < 0 ? 'D' : 'A',
});
const STATEMENT = {
  saldo: { divisa: 'EUR', saldoContabile: 3000, saldoDisponibile: 3000 },
  movimenti: [
    movimento('Affitto', '2026-12-21', -500.1, '26'),
    movimento('Stipendio', '2026-12-20', 2000.3, '27'),
    movimento('Rimborso', '2026-11-30', 0.2, '26'),
  ],
};
const GROUPS = [{ codiceGruppo: 'BONIA', causali: ['26'] }];
const read = async () => GROUPS;

it.each<[string, string[], number[]?]>([
  ['', ['Affitto', 'Stipendio', 'Rimborso'], [1499.6, 3000]],
  ['dataIniziale=2026-12-01&dataFinale=2026-12-20', ['Stipendio'], [1499.8, 3500.1]],
  ['gruppi=BONIA', ['Rimborso']],
  ['importoDa=0.2&importoA=500.1', ['Affitto', 'Rimborso']],
  ['keyword=STIP', ['Stipendio']],
])('the demo filters the movements by the query "%s"', async (query, expected, balances = [1499.6, 3000]) => {
  const request = new HttpRequest('GET', '/movimenti/106', { params: new HttpParams({ fromString: query }) });
  const answer = (await movementAnswer(request, STATEMENT, read)) as ElencoMovimenti;
  expect(answer.movimenti.map(({ descrizione }) => descrizione)).toEqual(expected);
  expect([answer.saldoIniziale, answer.saldoFinale]).toEqual(balances);
});

it.each([
  ['GIORNI', ['2026-11-30', 0.2, 0], ['2026-12-20', 2000.3, 0], ['2026-12-21', 0, -500.1]],
  [
    'SETTIMANE',
    ['2026-11-30 - 2026-12-06', 0.2, 0],
    ['2026-12-14 - 2026-12-20', 2000.3, 0],
    ['2026-12-21 - 2026-12-27', 0, -500.1],
  ],
  ['MESI', ['2026-11', 0.2, 0], ['2026-12', 2000.3, -500.1]],
])('the demo sums the movements by %s', async (raggruppamento, ...expected) => {
  const request = new HttpRequest('POST', '/movimenti/istogramma', { raggruppamento });
  const { dati } = (await movementAnswer(request, STATEMENT, read)) as Istogramma;
  expect(Object.entries(dati).map(([key, { entrate, uscite }]) => [key, entrate, uscite])).toEqual(expected);
});
