import type { ExtraDetail } from '@/kit/elements/smart-selector/smart-selector';
import type { Saldo } from '@/core/session/types';

/** Further figures of an account. Only the first always shows; the others are left out when zero or missing. */
export function balanceDetails(saldo: Saldo): readonly ExtraDetail[] {
  const { saldoContabile, operazioniNonContabilizzate, fido, cambio } = saldo;
  const details: readonly (ExtraDetail | false)[] = [
    { title: 'saldomovimenti.saldoContabile', subtitle: saldoContabile },
    !!operazioniNonContabilizzate && {
      title: 'saldomovimenti.nonContabilizzate',
      subtitle: operazioniNonContabilizzate,
    },
    !!fido && { title: 'saldomovimenti.fido', subtitle: fido },
    !!cambio && {
      title: 'saldomovimenti.cambio',
      subtitle: cambio,
      customCurrency: ' ',
      description: 'saldomovimenti.tassoDiCambioApplicato',
    },
  ];
  return details.filter((detail) => !!detail);
}
