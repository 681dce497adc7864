/*
 * Checks that downloadDocumento returns the same PDF bytes whether the server sends them directly
 * or as Base64 text.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { DocumentiServices } from './documenti-services';

describe('DocumentiServices', () => {
  // The Base64 sample doesn't contain "%PDF", which leads to the decoding branch, and its line
  // break at the end must not disturb the decoding.
  it.each([
    ['a PDF', '%PDF-1.7 '],
    ['Base64 text', `${btoa('%PDF-1.7 ')}\n`],
  ])('reads a document that the server sends as %s', async (_, sent) => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    // Not awaited yet, because the promise can't settle before flush sends the answer. The slash
    // in the id must arrive as "%2F".
    const read = TestBed.inject(DocumentiServices).downloadDocumento('COM/7', 'COMUNICAZIONI');
    TestBed.inject(HttpTestingController)
      .expectOne(({ urlWithParams }) =>
        urlWithParams.endsWith('/comunicazionipertipologia/COM%2F7?tipologia=COMUNICAZIONI'),
      )
      .flush(new Uint8Array([...sent].map((sign) => sign.charCodeAt(0))).buffer);
    expect(new TextDecoder().decode(await read)).toMatch(/^%PDF-1.7 /);
  });
});
