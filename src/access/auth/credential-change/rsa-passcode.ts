import { Injectable, inject } from '@angular/core';
import { SoftToken } from '@/device/rsa-token';
import { TokenSoftware } from '@/core/authenticators/token-software';
import { OtpSoftwareTokenService } from '../../rsatoken/otp-software-token-service';

/** Has the RSA token of this phone generate the code that a change of its PIN requires. */
@Injectable({ providedIn: 'root' })
export class RsaPasscode {
  private readonly phone = inject(TokenSoftware);
  private readonly tokens = inject(OtpSoftwareTokenService);

  /** Undefined if the customer must type the code. */
  async findMaker(): Promise<(() => Promise<string>) | undefined> {
    const token = await this.phone.find().catch(() => undefined);
    return token && (() => this.make(token));
  }

  /** Generates the code without the PIN, which the bank checks separately or doesn't know yet. */
  private async make(token: SoftToken): Promise<string> {
    try {
      return (await this.tokens.generatePasscode(token, '')).passcode;
    } catch {
      throw 'rsaToken.resetTokenSoftware.erroreInformativoGenerico';
    }
  }
}
