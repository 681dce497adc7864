import { Component } from '@angular/core';
import { RsaForm } from './rsa-form';

/** The form of the RSA token, which loads when it is first wanted. */
@Component({
  selector: 'rsa-step',
  imports: [RsaForm],
  host: { style: 'display: contents' },
  template: '@defer (on immediate) { <rsa-form /> }',
})
export class RsaStep {}
