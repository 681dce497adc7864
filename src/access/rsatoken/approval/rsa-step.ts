import { Component } from '@angular/core';
import { RsaForm } from './rsa-form';

/** Loads the form of the RSA token only when it is needed. */
@Component({
  selector: 'rsa-step',
  imports: [RsaForm],
  host: { style: 'display: contents' },
  template: '@defer (on immediate) { <rsa-form /> }',
})
export class RsaStep {}
