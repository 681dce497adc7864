import { Injectable, inject, signal } from '@angular/core';
import { APP_CONSTS } from '../app-consts';

/**
 * The bank that the app speaks for: that of the build, or the linked bank and the brand of the customer who
 * has logged in. An empty text takes such a value back.
 */
@Injectable({ providedIn: 'root' })
export class IstitutoService {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly codiceIstituto = signal('');
  private readonly abi = signal('');
  private readonly brand = signal('');

  /** Folder of the bank's own pictures, whatever the brand of the customer's product. */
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

  /** Back to the bank of the build, as the customer leaves. */
  reset(): void {
    this.codiceIstituto.set('');
    this.abi.set('');
    this.brand.set('');
  }
}
