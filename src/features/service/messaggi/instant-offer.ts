import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { StorageService } from '@/core/storage/storage-service';
import { logError } from '@/core/utility/log-error';
import { knownKey } from '@/core/utility/utility';
import type { Question } from './message-question';
import type { BankMessage } from './messaggi-services';

const TITLE = 'instantInsurance.titolo';
const ANSWERS = {
  interessa: 'instantInsurance.ok',
  rimanda: 'instantInsurance.ricordamelo',
  nonInteressa: 'instantInsurance.no',
};

/** The offer of instant insurance. The bank only sends a message with a certain title; the texts are the app's own. */
@Injectable({ providedIn: 'root' })
export class InstantOffer {
  private readonly storage = inject(StorageService);
  private readonly translate = inject(TranslateService);

  isIn({ titolo }: BankMessage): boolean {
    return titolo === 'PROVA INSTANT';
  }

  /** Closing the question postpones the answer. */
  question({ idMessaggio }: BankMessage): Question {
    return { ...this.words(idMessaggio, TITLE), answers: ANSWERS, canClose: true };
  }

  confirmation({ idMessaggio }: BankMessage): Question {
    const titolo = knownKey(this.translate, `${TITLE}.conferma`, `${TITLE}Conferma`);
    const words = this.words(idMessaggio, titolo);
    return { ...words, answers: { chiudi: 'instantInsurance.ok' }, canClose: true };
  }

  async keep(answer: string): Promise<void> {
    await this.storage
      .setItem('INSTANT_INSURANCE', answer === 'interessa')
      .catch((error: unknown) => logError('The reply to an offer could not be stored', error));
  }

  private words(idMessaggio: BankMessage['idMessaggio'], titolo: string): Pick<Question, 'message'> {
    return {
      message: {
        idMessaggio,
        titolo,
        body: this.translate.instant('instantInsurance.testo', { asWritten: true }),
      },
    };
  }
}
