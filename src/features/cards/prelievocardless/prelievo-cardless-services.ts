import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import {
  CardlessWithdrawal,
  ExtendedAccount,
  SuggestedValues,
  WithdrawalAccount,
  WithdrawalStage,
} from './cardless-withdrawal';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/prelievocardless`;
const DONE = 220000;
const NONE_PENDING = 220101;

/** `code` is the server's error code. Undefined if the server sent none, or didn't respond. */
export class Refusal extends Error {
  constructor(readonly code?: number) {
    super(`A cardless withdrawal is refused: ${code}`);
  }
}

interface Answer {
  readonly returnCode?: number;
}

export interface Limits extends Answer {
  readonly limitiOperativi?: Readonly<Record<string, number | string | null>> | null;
}

/** Withdrawals from the bank's ATMs without a card. Failed calls reject with a `Refusal`. */
@Injectable({ providedIn: 'root' })
export class PrelievoCardlessServices {
  private readonly rest = inject(BaseApi);

  /** Only this response may come without a return code. */
  valorisuggeriti(): Promise<SuggestedValues> {
    const answer = this.rest.doGet<SuggestedValues & Answer>(`${PATH}/valorisuggeriti`);
    return this.done<SuggestedValues & Answer>(
      answer.then((values) => values && { returnCode: DONE, ...values }),
    );
  }

  /** The withdrawal that the customer has begun, if there is one. */
  async verificaprelievi(): Promise<CardlessWithdrawal | undefined> {
    try {
      return await this.done(this.rest.doGet<CardlessWithdrawal & Answer>(`${PATH}/verificaprelievi`));
    } catch (refusal) {
      if ((refusal as Refusal).code === NONE_PENDING) return undefined;
      throw refusal;
    }
  }

  rilevamentorapporti() {
    return this.done(
      this.rest.doGet<
        Answer & {
          readonly codiceContrattoSelfService?: string | null;
          readonly rapportiEstesi?: readonly ExtendedAccount[] | null;
        }
      >(`${PATH}/rilevamentorapporti`),
    );
  }

  /** Limits of an account. With an amount, rejects if it can't be withdrawn. */
  infoprelievo(contract: string, rapporto: WithdrawalAccount, importo: number | null): Promise<Limits> {
    const request = { codiceContrattoSelfService: contract, importo, rapporto };
    return this.done(this.rest.doPost<Limits>(`${PATH}/infoprelievo`, request));
  }

  confermagenerazione(
    contract: string,
    rapporto: WithdrawalAccount,
    importo: number,
    tipoScontrino: number,
  ): Promise<CardlessWithdrawal> {
    return this.done(
      this.rest.doPost<CardlessWithdrawal & Answer>(`${PATH}/confermagenerazione`, {
        rapporto,
        importo,
        divisa: 'EUR',
        tipoScontrino,
        codiceContrattoSelfService: contract,
      }),
    );
  }

  /** `qrCode` is the code on the ATM's screen, once it is scanned. */
  aggiornadispositiva(
    id: CardlessWithdrawal['id'],
    stato: WithdrawalStage,
    qrCode: string | null = null,
  ): Promise<Answer> {
    return this.done(this.rest.doPost<Answer>(`${PATH}/aggiornadispositiva`, { id, stato, qrCode }));
  }

  checkstato(id: CardlessWithdrawal['id']): Promise<CardlessWithdrawal> {
    return this.done(
      this.rest.doGet<CardlessWithdrawal & Answer>(`${PATH}/checkstato/${encodeURIComponent(id)}`),
    );
  }

  /** Marks the outcome as seen by the customer. */
  confermalettura(id: CardlessWithdrawal['id']): Promise<Answer> {
    return this.done(this.rest.doPut<Answer>(`${PATH}/confermalettura/${encodeURIComponent(id)}`));
  }

  private async done<T extends Answer>(call: Promise<T | null>): Promise<T> {
    const answer = await call.catch((failure: HttpErrorResponse) => {
      throw new Refusal((failure.error as { codiceErroreHost?: number } | null)?.codiceErroreHost);
    });
    if (!answer || answer.returnCode !== DONE) throw new Refusal(answer?.returnCode);
    return answer;
  }
}
