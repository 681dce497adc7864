/*
 * Starts a phone call through the gateway and then asks, as often as needed, whether the customer
 * has approved the login in it. `start` keeps the gateway's answer and the direction of the call
 * in this single shared instance, and `askForYes` sends them back, so `start` has to succeed
 * first. `SecondStep` drives both methods and turns their rejections into messages.
 */
import { Injectable, inject } from '@angular/core';
import { APP_CONSTS } from '@/core/app-consts';
import { GlobalServices } from '@/core/session/global-services';
import { toBooleanSafe } from '@/core/utility/utility';
import { GatewayAnswer, LoginGateway } from '../gateway/login-gateway';
import { InformazioniAutenticazione } from '@/orders/approval/authorisation';
import { dialString } from '@/orders/approval/call/dial-string';
import { CallRequest } from '@/orders/approval/operation';
import { SecondoPasso } from '../login/login-outcome';
import { schemeOf } from '../login/schemes';

interface CallInfo {
  readonly otp?: string;
  readonly numeroDaChiamare?: string;
  readonly codiceApplicativo?: string | number;
  readonly prefissoInternazionale?: string;
  readonly tempoTotale?: number;
  readonly tempoRimanente?: number;
  readonly token?: string;
  readonly esitoDisponibile?: boolean;
  readonly idWorkflow?: string;
}

/** Failure codes of calls in which the customer has entered a wrong code. */
const WRONG_CODE = ['SECURECALL06', 'SECURECALL07'];

/** The phone call that approves a login. */
@Injectable({ providedIn: 'root' })
export class LoginCall {
  private readonly gateway = inject(LoginGateway);
  /** Phone calls use the code of this build's bank, even for customers of the linked bank. */
  private readonly abi = inject(APP_CONSTS).ENV.ABI;
  private readonly settings = inject(GlobalServices).prelogin;

  /**
   * Replaced as a whole and never changed in place, so that `askForYes` can tell by identity
   * whether its call is still the latest.
   */
  private call: CallInfo = {};
  private isAbroad = false;

  async start(
    { codice, info }: SecondoPasso,
    { chiamataUscente = false }: CallRequest,
  ): Promise<InformazioniAutenticazione> {
    const call = await this.gateway.getInfo<CallInfo | null>('SC', {
      ABI: this.abi,
      CHIAMATAUSCENTE: chiamataUscente,
      LUNGOTPEMULATO: info.LUNGOTPEMULATO,
      'NUMEROVERDE.INTERVALLO.POLLING': info['NUMEROVERDE.INTERVALLO.POLLING'],
      'NUMEROVERDE.MOSTRA.PREFISSOINTERNAZIONALE': info['NUMEROVERDE.MOSTRA.PREFISSOINTERNAZIONALE'],
      'SecureCall.Durata': info['SecureCall.Durata'],
      TESTORICHIESTAOTPEMULATO: info.TESTORICHIESTAOTPEMULATO,
      TIPO: codice,
      TESTORICHIESTACODICE: 'Inserire la data di oggi in sei cifre',
      TESTODOPOINSCODICE: 'La ringraziamo per aver effettuato la chiamata. Buona giornata',
    });
    // An empty answer is thrown as it is; the `catch` in `SecondStep` turns it into an explained
    // failure. The fields below keep their former values in that case.
    if (!call) {
      throw call;
    }
    this.call = call;
    // Kept because `askForYes` gets only the step, not the `CallRequest`. For such a call it
    // leaves out the number and the prefix.
    this.isAbroad = chiamataUscente;
    return {
      codiceCredenziale: codice,
      numeroDaChiamare: call.numeroDaChiamare,
      otp: call.otp,
      codiceApplicativo: call.codiceApplicativo,
      codiceApplicativoLabel: info.CODICEDAVERIFICARE_LABEL_FE,
      codiceDaVerificare: info.CODICEDAVERIFICARE ?? '',
      prefissoInternazionale: call.prefissoInternazionale,
      mostraPrefisso: toBooleanSafe(info['NUMEROVERDE.MOSTRA.PREFISSOINTERNAZIONALE']),
      tempoRimanente: call.tempoRimanente,
      tempoTotale: call.tempoTotale,
      parametri: { 'NUMEROVERDE.INTERVALLO.POLLING': info['NUMEROVERDE.INTERVALLO.POLLING'] },
    };
  }

  /** Whether the customer has approved the login by phone. Rejects with an error's text key if the call has failed. */
  async askForYes({ info }: SecondoPasso): Promise<GatewayAnswer | null> {
    // Taken before the request, because another `start` may replace both fields while the gateway
    // is answering.
    const { call, isAbroad } = this;
    // The check depends on the login's scheme, whereas `start` always asks for 'SC'. The
    // workflow's id goes along only if the two agree.
    const { check } = schemeOf(info);
    const answer = await this.gateway.validate(check, {
      ABI: this.abi,
      OTP: call.otp,
      ESITODISPONIBILE: call.esitoDisponibile,
      LUNGHEZZAMASSIMACREDENZIALE: -1,
      LUNGHEZZAMINIMACREDENZIALE: -1,
      NUMERODACHIAMARE: isAbroad ? undefined : dialString(call, this.settings()),
      PREFISSOINTERNAZIONALE: isAbroad ? undefined : call.prefissoInternazionale,
      TEMPORIMANENTE: call.tempoRimanente,
      TEMPOTOTALE: call.tempoTotale || 100,
      TOKEN: call.token,
      CAPTCHAREQUIRED: false,
      CHIAMATAUSCENTE: isAbroad,
      TESTORICHIESTACODICE: info.TESTORICHIESTACODICE_USCENTE_FALSE,
      TESTORICHIESTACODICE_USCENTE_FALSE: info.TESTORICHIESTACODICE_USCENTE_FALSE,
      TESTODOPOINSCODICE: info.TESTODOPOINSCODICE,
      TESTORICHIESTAOTPEMULATO: info.TESTORICHIESTAOTPEMULATO,
      LUNGOTPEMULATO: info.LUNGOTPEMULATO,
      CODICEDAVERIFICARE: info.CODICEDAVERIFICARE,
      CODICEDAVERIFICARE_LABEL_FE: info.CODICEDAVERIFICARE_LABEL_FE,
      idWorkflow: check === 'SC' ? call.idWorkflow : undefined,
    });
    // The remaining time goes out with the next request: if 90 was sent and the answer says 60,
    // the next one sends 60. An answer without a time keeps the 90.
    if (this.call === call) {
      // Only for the latest call: another one may have started meanwhile.
      this.call = { ...call, tempoRimanente: answer?.tempoRimanente ?? call.tempoRimanente };
    }
    // A missing failure code becomes an empty string, which isn't in the list, so it leads to the
    // general message about the call.
    if (answer?.esito === 'KO') {
      throw WRONG_CODE.includes(answer.codiceFallimento ?? '')
        ? 'errore.A_CREDENZIALE_ERRATA'
        : 'errore.A_NUMERO_VERDE_CHIAMATA_ERRATA';
    }
    // Anything but 'KO' goes back undecided, even null or 'WAIT'. `SecondStep.judge` sorts these
    // out, so a resolved promise alone doesn't mean approval.
    return answer;
  }
}
