import { Injectable, inject } from '@angular/core';
import { GlobalServices } from '../../kastrel-core/session/global-services';
import { IstitutoService } from '../../kastrel-core/texts/istituto-service';
import { GatewayAnswer, LoginGateway } from '../../kastrel-domain-model/auth/login-gateway';
import { loginRefusal } from '../../kastrel-domain-model/auth/login-refusal';
import { ApprovalModal } from '../../kastrel-orders/approval/approval-modal';
import {
  CredenzialeDispositiva,
  EsitoAutorizzazione,
  InformazioniAutenticazione,
} from '../../kastrel-orders/approval/authorisation';
import { Operation } from '../../kastrel-orders/approval/operation';
import { LoginAttempt } from '../login/login-attempt';
import { SecondoPasso } from '../login/login-outcome';
import { LoginServices } from '../login/login-services';
import { LoginCall } from './login-call';

/** The second step of the login: an operation like any other that a credential approves. */
@Injectable({ providedIn: 'root' })
export class SecondStep {
  private readonly approvals = inject(ApprovalModal);
  private readonly attempt = inject(LoginAttempt);
  private readonly gateway = inject(LoginGateway);
  private readonly istituto = inject(IstitutoService);
  private readonly services = inject(LoginServices);
  private readonly settings = inject(GlobalServices).prelogin;
  private readonly call = inject(LoginCall);

  /** Resolves with true once the customer is in, with false when he gives up. */
  async pass(step: SecondoPasso): Promise<boolean> {
    const operation: Operation<never> = {
      functionName: 'LOGIN',
      mayLapse: true,
      ask: async (call) => (call ? this.call.start(step, call) : this.describe(step)),
      send: (credential, by) =>
        this.finish(by === 'call' ? this.call.askForYes(step) : this.validate(step, credential)),
    };
    return !!(await this.approvals.approve(operation, {
      title: 'auth.login.secondoPasso',
      confirm: 'auth.buttons.proceed',
      silent: true,
    }));
  }

  private describe({ codice, info, gateway = {} }: SecondoPasso): InformazioniAutenticazione {
    const { facilitaAccessoPinUtente, facilitaAccessoDurata } = this.settings();
    return {
      codiceCredenziale: isOwnOtp(info.SCHEMAAUTENTICAZIONE) ? 'OTP' : codice,
      otpLunghezzaTokenCode: gateway.otpLunghezzaTokenCode,
      otpNextTokenCodeRichiesto: gateway.isNextTokenCodeRichiesto,
      otpNuovoPinRichiesto: gateway.isNuovoPinRichiesto,
      pinDaInviare: gateway.isPinRichiesto,
      posizioniRichiestes: gateway.posizioniRichieste?.split(',').map(Number),
      parametri: { 'FACILITA_ACCESSO.DURATA': facilitaAccessoPinUtente ? facilitaAccessoDurata : 0 },
    };
  }

  private validate(
    { codice, info, gateway = {} }: SecondoPasso,
    { otp, otpNextTokenCode, otpNuovoPin, pin, caratteri }: CredenzialeDispositiva,
  ): Promise<GatewayAnswer | null> {
    if (isOwnOtp(info.SCHEMAAUTENTICAZIONE) || codice === 'OTP_PIN') {
      return this.gateway.validate('PSD2', {
        ABI: this.istituto.getAbi(),
        NOME: '-',
        COGNOME: '-',
        BRAND: this.istituto.getBrand(),
        MODELLO: gateway.modello,
        PRODUTTORE: gateway.produttore,
        ESITODISPONIBILE: gateway.esitoDisponibile,
        TEMPORIMANENTE: gateway.tempoRimanente,
        TEMPOTOTALE: gateway.tempoTotale,
        CAPTCHAREQUIRED: gateway.isCaptchaRequired,
        idWorkflow: gateway.idWorkflow,
        tipoCredenzialeDaRichiedere: gateway.tipoCredenzialeDaRichiedere,
        tokencode: otp,
      });
    }
    return this.gateway.validate('', {
      ...this.attempt.config,
      brand: this.istituto.getBrand(),
      otp,
      nextValue: otpNextTokenCode,
      pin,
      newPin: otpNuovoPin,
      ...(caratteri && {
        caratteri,
        lunghezzaPin: gateway.lunghezzaPin,
        posizioniRichieste: gateway.posizioniRichieste,
        lunghezzaMassimaCredenziale: gateway.lunghezzaMassimaCredenziale,
        lunghezzaMinimaCredenziale: gateway.lunghezzaMinimaCredenziale,
        captchaRequired: gateway.isCaptchaRequired,
      }),
    });
  }

  /** Who has given the right credential is in once his profile is there. */
  private async finish(validation: Promise<GatewayAnswer | null>): Promise<EsitoAutorizzazione<never>> {
    const answer = await validation.catch((failure: unknown) => {
      throw loginRefusal(failure);
    });
    switch (answer?.esito) {
      case 'OK':
        await this.services.aggiornaProfiloUtente();
        return { stato: 'OK' };
      case 'WAIT':
        throw {
          stato: 'ATTENDERE',
          informazioniAutenticazioneDispositiva: { tempoRimanente: answer.tempoRimanente },
        };
      case 'KO':
        throw { stato: 'CREDENZIALE_ERRATA', codiceErrore: answer.codiceErrore };
      default:
        throw answer;
    }
  }
}

/** The customer types a one-time password, whatever the gateway calls it. */
const isOwnOtp = (schema?: string) => schema === 'S46';
