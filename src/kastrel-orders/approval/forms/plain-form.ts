import { Component } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ApprovalForm } from '../approval-form';

/** No credential is asked: a button confirms. */
@Component({
  selector: 'plain-form',
  imports: [ApprovalForm, ReactiveFormsModule],
  host: { style: 'display: contents' },
  template: '<form approvalForm [formGroup]="form"></form>',
})
export class PlainForm {
  protected readonly form = new FormGroup({});
}
