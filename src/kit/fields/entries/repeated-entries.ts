import { NgTemplateOutlet } from '@angular/common';
import { Component, Directive, TemplateRef, contentChild, inject, input } from '@angular/core';
import { AbstractControl, FormArray } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { ellipseOutline } from 'ionicons/icons';
import { CoreIcon } from '../../elements/icon/core-icon';
import { shieldFromSecondTap } from '../../overlays/tap-shield';

/** Template with the fields of one entry. */
@Directive({ selector: 'ng-template[entryOf]' })
export class EntryFields<Entry extends AbstractControl> {
  readonly entryOf = input.required<FormArray<Entry>>();
  readonly template = inject<TemplateRef<{ readonly $implicit: Entry }>>(TemplateRef);

  static ngTemplateContextGuard<Entry extends AbstractControl>(
    _directive: EntryFields<Entry>,
    context: unknown,
  ): context is { readonly $implicit: Entry } {
    return !!context;
  }
}

/**
 * Repeated entries of a form, such as phone numbers. The customer adds and removes them, and may choose a default one.
 *
 *     <repeated-entries label="…" add="…" remove="…" [blank]="newPhone">
 *       <ng-template [entryOf]="form.controls.telefono" let-phone>
 *         <core-input [formControl]="phone.controls.numero" />
 *       </ng-template>
 *     </repeated-entries>
 */
// Not OnPush: the template reads the form's entries, which aren't signals.
@Component({
  selector: 'repeated-entries',
  imports: [CoreIcon, IonButton, NgTemplateOutlet, TranslatePipe],
  templateUrl: 'repeated-entries.html',
  styleUrl: 'repeated-entries.css',
})
export class RepeatedEntries<Entry extends AbstractControl> {
  /** Text keys: the name of an entry, and the buttons. */
  readonly label = input.required<string>();
  readonly add = input.required<string>();
  readonly remove = input.required<string>();
  /** Text key that marks the default entry. If given, each entry needs a control `isDefault`. */
  readonly defaultLabel = input('');
  /** Creates an empty entry. */
  readonly blank = input.required<() => Entry>();

  protected readonly icon = ellipseOutline;
  protected readonly fields = contentChild.required<EntryFields<Entry>>(EntryFields);

  protected entries(): FormArray<Entry> {
    return this.fields().entryOf();
  }

  protected removeEntry(index: number): void {
    this.entries().removeAt(index);
    shieldFromSecondTap();
  }

  protected isDefault(entry: AbstractControl): boolean {
    return !!entry.get('isDefault')?.value;
  }

  protected makeDefault(entry: AbstractControl): void {
    for (const other of this.entries().controls) {
      other.get('isDefault')?.setValue(other === entry);
    }
  }
}
