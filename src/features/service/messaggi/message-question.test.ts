import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { InAppBrowser } from '@/device/in-app-browser';
import { APP_CONSTS } from '@/core/app-consts';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { DocumentFiles } from '@/kit/platform/document-files';
import { MessageQuestion, Question } from './message-question';

it('ignores a late second tap that was meant for the previous message', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const parameters: Question = { message: { idMessaggio: 2 }, answers: { presaVisione: 'Presa visione' } };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ModalRef, useValue: { parameters } },
      { provide: APP_CONSTS, useValue: { ENV: {} } },
      { provide: InAppBrowser, useValue: {} },
      { provide: DocumentFiles, useValue: {} },
    ],
  });
  const question = TestBed.createComponent(MessageQuestion);
  const answer = question.nativeElement.querySelector.bind(question.nativeElement, 'ion-button');
  question.detectChanges();
  vi.advanceTimersByTime(950);
  question.detectChanges();
  expect(answer().disabled).toBe(true);
  vi.advanceTimersByTime(100);
  question.detectChanges();
  expect(answer().disabled).toBe(false);
  vi.useRealTimers();
});
