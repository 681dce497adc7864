/*
 * Sends the gateway the request that completes a login and returns its answer unjudged. The scheme
 * in the authentication info decides between two forms: for "PSD2" the fields are built here from
 * the bank, the earlier gateway response and the typed values; otherwise the configuration of the
 * attempt is extended. That configuration must therefore hold the customer's ABI by then.
 */
import { Injectable, inject } from '@angular/core';
import { SIGNATURE } from '@/core/session/credential-codes';
import { IstitutoService } from '@/core/texts/istituto-service';
import { GatewayAnswer, LoginGateway } from '../gateway/login-gateway';
import { CredenzialeDispositiva } from '@/orders/approval/authorisation';
import { LoginAttempt } from './login-attempt';
import { SecondoPasso } from './login-outcome';
import { hasOwnOtp, schemeOf } from './schemes';

/** Completes a login that isn't approved by phone call: sends the gateway the second credential, if there is one. */
@Injectable({ providedIn: 'root' })
export class LoginValidation {
  private readonly attempt = inject(LoginAttempt);
  private readonly gateway = inject(LoginGateway);
  private readonly istituto = inject(IstitutoService);

  /**
   * Without a second credential the default empty object applies, so the typed fields are
   * undefined and the request completes a login by password alone. A refusal isn't thrown here:
   * the caller must compare `esito` with "OK".
   */
  validate(
    { codice, info, gateway = {} }: SecondoPasso,
    { otp, otpNextTokenCode, otpNuovoPin, pin, caratteri }: CredenzialeDispositiva = {},
  ): Promise<GatewayAnswer | null> {
    const brand = this.istituto.getBrand();
    const { check } = schemeOf(info);
    /** The requested digits of the PIN. */
    const digits = caratteri && {
      caratteri,
      lunghezzaPin: gateway.lunghezzaPin,
      posizioniRichieste: gateway.posizioniRichieste,
      lunghezzaMassimaCredenziale: gateway.lunghezzaMassimaCredenziale,
      lunghezzaMinimaCredenziale: gateway.lunghezzaMinimaCredenziale,
      captchaRequired: gateway.isCaptchaRequired,
    };
    if (check === 'PSD2') {
      return this.gateway.validate(check, {
        ABI: this.istituto.getAbi(),
        NOME: '-',
        COGNOME: '-',
        BRAND: brand,
        MODELLO: gateway.modello,
        PRODUTTORE: hasOwnOtp(info) ? gateway.produttore : undefined,
        ESITODISPONIBILE: gateway.esitoDisponibile,
        TEMPORIMANENTE: gateway.tempoRimanente,
        TEMPOTOTALE: gateway.tempoTotale,
        CAPTCHAREQUIRED: gateway.isCaptchaRequired,
        idWorkflow: gateway.idWorkflow,
        tipoCredenzialeDaRichiedere: gateway.tipoCredenzialeDaRichiedere,
        nextValue: otpNextTokenCode,
        pin,
        newPin: otpNuovoPin,
        ...digits,
        // For a smart OTP the code is a signature, for all other tokens a one-time password.
        ...(codice === SIGNATURE ? { firmaTransazioneCorta: otp } : { tokencode: otp }),
      });
    }
    // Here the typed code goes out as `otp` whatever the code of the step is, and the fields below
    // replace those of the same name in the configuration.
    return this.gateway.validate(check, {
      ...this.attempt.config,
      brand,
      otp,
      nextValue: otpNextTokenCode,
      pin,
      newPin: otpNuovoPin,
      ...digits,
    });
  }
}
