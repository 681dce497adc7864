const consent = (organizationName, dataInserimento, expiresInGg) => ({
  organizationName,
  dataInserimento,
  expiresInGg,
});

export default {
  'mascheraconsensi-parametri': { parametri: { ORDINAMENTO: 'D' } },
  'mascheraconsensi-consensi': {
    consensi: [
      consent('Borsellino Sereno S.r.l.', '@-131dT18:20', 49),
      consent('Contafacile S.p.A.', '@-24dT09:05', 156),
    ],
  },
  'mascheraconsensi-controllo': { idDisposizione: 731520 },
};
