import { TestBed } from '@angular/core/testing';
import { BaseApi } from '@/core/http/base-api';
import { RootContext } from '@/core/root-context';
import { LanguageService } from '@/core/texts/language-service';
import { ModalService } from '@/kit/overlays/modal-service';
import { RubricaServices } from './rubrica-services';

it('knows a contact as last read or changed, until the session ends', async () => {
  const at = (iban: string) => ({ id: 4, iban: [{ iban }] });
  TestBed.configureTestingModule({
    providers: [
      { provide: BaseApi, useValue: { doGet: async () => [at('IT2')] } },
      { provide: LanguageService, useValue: {} },
      { provide: ModalService, useValue: {} },
    ],
  });
  const [rubrica, root] = [TestBed.inject(RubricaServices), TestBed.inject(RootContext)];
  const picked = at('IT1');
  expect(rubrica.current(picked)).toBe(picked);
  await rubrica.getContatti();
  expect(rubrica.current(picked)).toEqual(at('IT2'));
  root.emit('rubrica:contact-changed', { id: 4, contact: at('IT3') });
  expect(rubrica.current(picked)).toEqual(at('IT3'));
  root.emit('auth:user-logged-out');
  expect(rubrica.current(picked)).toBe(picked);
});
