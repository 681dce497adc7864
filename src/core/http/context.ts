import { Injectable } from '@angular/core';

export type DefaultParams = Readonly<Record<string, string>>;

/**
 * Values of the current customer that fill the placeholders in request paths, and default parameters for API requests.
 */
@Injectable({ providedIn: 'root' })
export class Context {
  private readonly variables = new Map<string, string>();
  private defaultParams: DefaultParams = {};

  /** Ignores null and undefined. */
  setContextVariable(name: string, value: string | null | undefined): void {
    if (value != null) {
      this.variables.set(name, value);
    }
  }

  getContextVariable(name: string): string | undefined {
    return this.variables.get(name);
  }

  /** Forgets the customer's values. The default parameters belong to the app and stay. */
  resetContext(): void {
    this.variables.clear();
  }

  setDefaultParams(params: DefaultParams): void {
    this.defaultParams = params;
  }

  getDefaultParams(): DefaultParams {
    return this.defaultParams;
  }

  /** Replaces each `{name}` with the variable's value. A placeholder without a value stays. */
  fill(address: string): string {
    return address.replace(/\{([\w.]+)\}/g, (placeholder, name: string) => {
      const value = this.variables.get(name);
      return value === undefined ? placeholder : encodeURIComponent(value);
    });
  }
}
