import { signal } from '@angular/core';
import { Page, show } from '@/kit/fields/field/field-testing';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { STATES } from '@/core/navigation/states';
import { GlobalServices } from '@/core/session/global-services';
import { GlobalSearchService } from './global-search-service';
import { NlpController } from './nlp-controller';

const found = (opCode: string, resultCode = 'OK') => ({
  responseHeader: { resultCode },
  responseBody: { appSearchResponse: { opCode } },
});

const FAILED = 'Si è verificato un errore di connessione, riprovare più tardi!';

describe('the search in plain words', () => {
  const closeModal = vi.fn();
  const ricerca = vi.fn();
  const flatMenu = signal({ 'logged.transfer.sepa': 'X', 'logged.transfer.estero': 'X' });
  let page: Page<NlpController>;

  beforeEach(async () => {
    vi.resetAllMocks();
    page = await show(NlpController, [
      { provide: GlobalSearchService, useValue: { ricerca } },
      { provide: GlobalServices, useValue: { flatMenu } },
      { provide: ModalRef, useValue: { closeModal } },
      { provide: STATES, useValue: {} },
    ]);
  });

  async function search(text: string): Promise<void> {
    await page.type(text);
    await page.click('form button');
  }

  it.each([
    ['a sentence that it does not understand', found('DISAMBIGUARE'), 'NESSUN RISULTATO TROVATO'],
    ['a function that is not in the menu', found('PAGMAV'), 'Non sei abilitato alla funzione.'],
    ['a function whose form it cannot prefill', found('BONIFICOESTERO'), 'NESSUN RISULTATO TROVATO'],
    ['a response with an error code', found('DISAMBIGUARE', 'KO'), FAILED],
    ['a response without a header', {}, FAILED],
    ['a failed request', null, FAILED],
  ])('shows the right message for %s', async (_, answer, text) => {
    ricerca.mockImplementation(async () => answer ?? Promise.reject(new Error()));
    await search(' ');
    expect(ricerca).toHaveBeenCalledWith({ ricerca: ' ' });
    expect([page.text('list-notice p'), page.find('.waiting')]).toEqual([text, null]);
    await search('');
    expect([page.text('list-notice p'), ricerca.mock.calls.length]).toEqual(['', 1]);
    expect(closeModal).not.toHaveBeenCalled();
  });

  it('opens only the screen for the latest search', async () => {
    let answerFirst!: (answer: object) => void;
    ricerca.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)));
    ricerca.mockResolvedValueOnce(found('BONIFICOSEPA'));
    await search('mav');
    expect(page.find('.waiting')).not.toBeNull();
    await search('bonifico');
    answerFirst(found('PAGMAV'));
    await page.fixture.whenStable();
    const request = expect.objectContaining({ stateToGo: 'logged.transfer.sepa' });
    expect([closeModal.mock.calls, page.text('list-notice p')]).toEqual([[[request]], '']);
  });
});
