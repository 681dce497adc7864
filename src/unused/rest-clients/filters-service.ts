/*
 * Holds one filter at a time, so saving one for another view drops the previous.
 */
import { Injectable } from '@angular/core';

/** Keeps the filter of the view that was filtered last. */
@Injectable({ providedIn: 'root' })
export class FiltersService {
  private kept?: { readonly viewName: string; readonly data: object };

  setFilters(data: object, viewName: string): void {
    // The deep copy keeps the caller's later edits out of the stored filter.
    this.kept = { viewName, data: structuredClone(data) };
  }

  getFilters(viewName: string): object | undefined {
    return this.kept?.viewName === viewName ? this.kept.data : undefined;
  }

  emptyFilter(viewName: string): void {
    if (this.kept?.viewName === viewName) this.kept = undefined;
  }
}
