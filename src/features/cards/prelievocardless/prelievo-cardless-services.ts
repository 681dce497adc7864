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

/** The server's own code of why it refuses; none when it has not said so, or has not answered at all. */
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

/** Cash from one of the bank's machines without a card. Every call rejects with a `Refusal`. */
@Injectable({ providedIn: 'root' })
export class PrelievoCardlessServices {
  private readonly rest = inject(BaseApi);

  /** This answer alone may come without a code. */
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

  /** The limits of an account; with an amount, also whether that may be withdrawn. */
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

  /** `qrCode` is what the machine shows, once that has been read. */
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

  /** The customer knows that the cash has come out. */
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
