import { accounts, saldo } from '../life/customer.mjs';

const DONE = { returnCode: 220000, descrizione: '' };
const signed = (amount) => ({ importo: Math.abs(amount), segno: amount < 0 ? 'D' : 'A' });

export default {
  'prelievocardless-valorisuggeriti': {
    ...DONE,
    importiSuggeriti: [20, 50, 100, 150, 200, 250],
    importoDefault: 50,
    tipoScontrino: 2,
  },
  'prelievocardless-rilevamentorapporti': {
    ...DONE,
    codiceContrattoSelfService: '0160000417',
    rapportiEstesi: accounts
      .filter(({ rapporto }) => !rapporto.isEstero)
      .toSorted((one, other) => Number(other.isDefault ?? false) - Number(one.isDefault ?? false))
      .map((account) => ({
        idRapporto: account.rapporto.id,
        conto: account.rapporto.numeroConto,
        intestazione: account.rapporto.intestazione,
        statoRapporto: 0,
        saldoDisponibile: signed(saldo(account).saldoDisponibile),
        saldoContabile: signed(saldo(account).saldoContabile),
      })),
  },
  'prelievocardless-infoprelievo': {
    ...DONE,
    limitiOperativi: {
      maxGiornaliero: 500,
      maxMensile: 2500,
      utilizzatoGiornaliero: 0,
      utilizzatoMensile: 80,
    },
  },
  'prelievocardless-confermagenerazione': { ...DONE, id: 730141 },
  'prelievocardless-fatto': DONE,
};
