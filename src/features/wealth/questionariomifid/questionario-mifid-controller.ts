import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ellipseOutline, radioButtonOnOutline } from 'ionicons/icons';
import { CardRender } from '@/domain/accounts/card-render';
import type { Dossier } from '@/domain/inquiry/dossier';
import { inquiry } from '@/domain/inquiry/inquiry';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { InquiryRecord } from '@/domain/inquiry/inquiry-record';
import { ACCOUNT } from '@/domain/inquiry/legacy-account';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { QuestionarioMifid, unbuildQuestionario } from './questionario';

const PATH = '/questionariomifid/rapporti/';

/** The customer's answers to the bank's questionnaire for investors, by dossier. */
@Component({
  selector: 'questionario-mifid-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [CoreIcon, InquiryPage, InquiryRecord, TranslatePipe],
  templateUrl: 'templates/questionariomifid.html',
  styleUrl: 'templates/questionariomifid.css',
})
export class QuestionarioMIFIDController {
  private readonly reads = inject(LegacyReads);

  protected readonly icons = { ellipseOutline, radioButtonOnOutline };
  protected readonly render = inject(CardRender).renderFromCodiceTitoli;
  protected readonly list = inquiry({
    texts: 'questionarioMIFID',
    none: 'questionarioMIFID.noRapporti',
    subjects: ['QuestionarioMIFIDServices_getRapporti', PATH, ACCOUNT],
    // Read as a list, because a dossier may have no questionnaire.
    read: ({ idRapporto }: Dossier) =>
      this.reads.list<QuestionarioMifid>(
        'QuestionarioMIFIDServices_getQuestionario',
        `${PATH}${idRapporto}/questionario`,
        'kastrel.hb.ws.questionariomifid.questionarioMifid',
      ),
    items: (records) => records.map(unbuildQuestionario),
  });
}
