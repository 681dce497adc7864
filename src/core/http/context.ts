import { Injectable } from '@angular/core';

export type DefaultParams = Readonly<Record<string, string>>;

/** Who the requests are made for: fills the placeholders of their paths and their default parameters. */
@Injectable({ providedIn: 'root' })
export class Context {
  private readonly variables = new Map<string, string>();
  private defaultParams: DefaultParams = {};

  /** A call without a value changes nothing. */
  setContextVariable(name: string, value: string | null | undefined): void {
    if (value != null) {
      this.variables.set(name, value);
    }
  }

  getContextVariable(name: string): string | undefined {
    return this.variables.get(name);
  }

  /** Forgets the customer. The default parameters belong to the app and stay. */
  resetContext(): void {
    this.variables.clear();
  }

  setDefaultParams(params: DefaultParams): void {
    this.defaultParams = params;
  }

  getDefaultParams(): DefaultParams {
    return this.defaultParams;
  }

  /** Puts the variables in the place of their `{name}`; one without a value stays as it is. */
  fill(address: string): string {
    return address.replace(/\{([\w.]+)\}/g, (placeholder, name: string) => {
      const value = this.variables.get(name);
      return value === undefined ? placeholder : encodeURIComponent(value);
    });
  }
}
