import { Injectable, inject, signal } from '@angular/core';
import { APP_CONSTS } from '../app-consts';

/**
 * The bank that the app represents: the build's own or, from the login on, the customer's bank and brand. Setting an
 * empty text restores the build's value.
 */
@Injectable({ providedIn: 'root' })
export class IstitutoService {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly codiceIstituto = signal('');
  private readonly abi = signal('');
  private readonly brand = signal('');

  /** Folder of the bank's own pictures. It doesn't depend on the customer's brand. */
  readonly brandOriginale = this.env.BRAND || 'default';

  getCodiceIstituto(): string {
    const code = this.codiceIstituto() || this.env.CODICE_ISTITUTO;
    return code === '000' ? '395' : code;
  }

  getAbi(): string {
    return this.abi() || this.env.ABI;
  }

  getBrand(): string {
    return this.brand() || this.brandOriginale;
  }

  getBankName(): string {
    return this.env.BANK_NAME;
  }

  getGruppoBancario(): string {
    return this.env.GRUPPO_BANCARIO || this.env.BANK_NAME;
  }

  setCodiceIstitutoDinamico(code: string): void {
    this.codiceIstituto.set(code);
  }

  setAbiDinamico(abi: string): void {
    this.abi.set(abi);
  }

  setBrandDinamico(brand: string): void {
    this.brand.set(brand);
  }

  /** Returns to the bank of the build. */
  reset(): void {
    this.codiceIstituto.set('');
    this.abi.set('');
    this.brand.set('');
  }
}
