import type { Appuntamento } from './appuntamento';
import { appointmentForm, toAppointment } from './appointment-form';

const series: Appuntamento = {
  id: 33,
  titolo: 'Mensa',
  tipo: 'P',
  dettagliAppuntamentoPeriodico: {
    periodicita: 'MENSILE',
    giornoInizioMese: 5,
    dataPrimaOccorrenza: '2026-10-05T00:00+0200',
    intervalloRicorrenza: 'D',
    dataUltimaOccorrenza: '2027-06-05T00:00+0200',
  },
  operazioneAssociata: 'Bonifico ordinario',
  importo: 92.5,
  note: null,
  modificabile: true,
  creatoDa: 'U',
  notifica: { tipo: 'GIORNO_PRIMA' },
  data: '2026-10-05T00:00+0200',
  giorniFestiviPermessi: true,
  idOperazioneOneClick: 4,
};

function changed(known: Appuntamento | undefined, values: object): Appuntamento {
  const form = appointmentForm(known);
  form.patchValue(values);
  expect(form.valid).toBe(true);
  return toAppointment(form.getRawValue(), known);
}

describe('the form of an appointment', () => {
  it('keeps the values that have no field in the form', () => {
    expect(changed(series, { titolo: 'Mensa di Giulia' })).toEqual({ ...series, titolo: 'Mensa di Giulia' });
  });

  it('moves the whole series when the customer changes its first day', () => {
    const moved = changed(series, { data: '2026-10-12', importo: null });
    const { dettagliAppuntamentoPeriodico: details, ...rest } = JSON.parse(JSON.stringify(moved));
    expect(rest).not.toHaveProperty('importo');
    expect(rest.data).toBe('2026-10-12T12:00:00.000Z');
    expect(details).toMatchObject({ dataPrimaOccorrenza: rest.data, periodicita: 'MENSILE' });
    // The series no longer falls on the fifth of the month.
    expect(details).not.toHaveProperty('giornoInizioMese');
  });

  it.each([
    [{ intervallo: 'D', ultima: '2027-03-01' }, { dataUltimaOccorrenza: '2027-03-01T12:00:00.000Z' }],
    [{ intervallo: 'N', ricorrenze: '6' }, { numeroRicorrenze: 6 }],
  ])('creates a series that ends with %o', (end, details) => {
    const made = changed(undefined, {
      titolo: 'Asilo',
      tipo: 'P',
      data: '2027-01-01',
      periodicita: 'MENSILE',
      ...end,
    });
    expect(made.dettagliAppuntamentoPeriodico).toEqual({
      periodicita: 'MENSILE',
      intervalloRicorrenza: end.intervallo,
      dataPrimaOccorrenza: '2027-01-01T12:00:00.000Z',
      ...details,
    });
  });
});
