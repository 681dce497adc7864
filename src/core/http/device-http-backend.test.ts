import {
  HttpClient,
  HttpErrorResponse,
  HttpHeaders,
  HttpRequest,
  HttpResponse,
  HttpXhrBackend,
} from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';
import { NativeAnswer, NativeHttp } from '@/device/native-http';
import { Platform } from '@/device/platform';
import { DeviceHttpBackend } from './device-http-backend';

describe('DeviceHttpBackend', () => {
  const send = vi.fn<NativeHttp['send']>();
  const handle = vi.fn<HttpXhrBackend['handle']>();

  function client(kind: Platform['kind'] = 'ios', available = true): HttpClient {
    TestBed.configureTestingModule({
      providers: [
        { provide: Platform, useValue: { kind } },
        { provide: NativeHttp, useValue: { available, send } },
        { provide: HttpXhrBackend, useValue: { handle } },
      ],
    });
    return new HttpClient(TestBed.inject(DeviceHttpBackend));
  }

  beforeEach(() => {
    send.mockReset().mockResolvedValue({ status: 200, data: '', headers: {} });
    handle.mockReset().mockReturnValue(of(new HttpResponse({ body: '' })));
  });

  it.each<[Platform['kind'], boolean, string, 'phone' | 'web view']>([
    ['ios', true, 'https://bank.example/', 'phone'],
    ['ios', true, 'http://bank.example/?back=https://bank.example', 'web view'],
    ['ios', true, 'assets/main/i18n/it.json', 'web view'],
    ['ios', false, 'https://bank.example/', 'web view'],
    ['android', true, 'https://bank.example/', 'web view'],
  ])('on %s (has its own HTTP client: %s) sends %s through the %s', async (kind, available, address, way) => {
    await firstValueFrom(client(kind, available).get(address));
    expect([send.mock.calls.length, handle.mock.calls.length]).toEqual(way === 'phone' ? [1, 0] : [0, 1]);
  });

  it('encodes an address only once if the phone sends the request', async () => {
    const address = `https://bank.example/città/${encodeURIComponent('a/b %')}`;
    await firstValueFrom(client().get(address, { params: { q: 'a&b %2F+è' } }));
    const { url } = send.mock.calls[0]![0];
    expect(url).toBe('https://bank.example/citt%C3%A0/a%2Fb%20%25?q=a%26b%20%252F%2B%C3%A8');
  });

  it.each([
    ['JSON', { id: 7 }, undefined, 'application/json', '{"id":7}'],
    [
      'a form',
      'a=1&b=2',
      'application/x-www-form-urlencoded',
      'application/x-www-form-urlencoded',
      'a=1&b=2',
    ],
    ['an empty body', null, undefined, 'application/json', null],
  ])('passes %s to the phone with its content type', async (_, body, type, sentType, data) => {
    const headers = new HttpHeaders({ Authorization: 'Bearer x', ...(type && { 'content-type': type }) });
    await firstValueFrom(client().post('https://bank.example/', body, { headers }));
    const sent = send.mock.calls[0]![0];
    expect(sent).toMatchObject({ method: 'POST', timeout: 40_000, data });
    expect(new HttpHeaders(sent.headers).get('Content-Type')).toBe(sentType);
    expect(sent.headers).toMatchObject({ Authorization: 'Bearer x' });
  });

  const json = { 'content-type': 'application/json' };
  const refused = { error: 'invalid_grant', oicErrorCode: 'ERRORE_NUOVO_FLUSSO' };
  const answers: [string, NativeAnswer, unknown][] = [
    ['a record', { status: 200, data: '{"id":7}', headers: {} }, { id: 7 }],
    ['a JSON value', { status: 200, data: 'false', headers: json }, false],
    [
      'plain text',
      { status: 200, data: 'IT60X0542811101000000123456', headers: {} },
      'IT60X0542811101000000123456',
    ],
    [
      'a long number as text',
      { status: 200, data: '12345678901234567890', headers: {} },
      '12345678901234567890',
    ],
    ['an empty response', { status: 200, data: '', headers: json }, null],
    ['an error', { status: 400, data: '{"codiceErrore":"NO"}', headers: json }, { codiceErrore: 'NO' }],
    ['an error page', { status: 502, data: '<html></html>', headers: {} }, '<html></html>'],
    [
      'a refused grant',
      { status: 401, data: '[invalid field]', headers: {} },
      expect.objectContaining(refused),
    ],
  ];

  describe.each(['ios', 'android'] as const)('on %s', (kind) => {
    it.each(answers)('reads %s', async (_, answer, expected) => {
      send.mockResolvedValue(answer);
      const { status, data, headers } = answer;
      const about = { status, headers: new HttpHeaders(headers) };
      handle.mockReturnValue(
        status < 300
          ? of(new HttpResponse({ ...about, body: data }))
          : throwError(() => new HttpErrorResponse({ ...about, error: data })),
      );
      const outcome = await firstValueFrom(client(kind).get('https://bank.example/')).catch(
        (failure: HttpErrorResponse) => {
          expect(failure.status).toBe(status);
          return failure.error as unknown;
        },
      );
      expect(outcome).toEqual(expected);
    });

    const page = '<!DOCTYPE html><html></html>';
    it.each([
      ['the page of a gateway instead of a response', page, undefined],
      [
        'the page of a gateway instead of a document',
        Uint8Array.from(page, (letter) => letter.charCodeAt(0)).buffer,
        'arraybuffer' as 'json',
      ],
      ['a list that was cut off', '[{"id":9},{"i', undefined],
    ])('rejects %s', async (_, data, responseType) => {
      send.mockResolvedValue({ status: 200, data: data as string, headers: {} });
      handle.mockReturnValue(of(new HttpResponse({ body: data })));
      const http = client(kind);
      for (const path of ['api/47/mav', 'hubautenticazione/token', 'hbws/seam/resource/rest/carte']) {
        const call = firstValueFrom(http.get(`https://bank.example/${path}`, { responseType }));
        await expect(call).rejects.toMatchObject({ status: 200, error: data });
      }
    });

    it('reports a missing response as status 0 without a body', async () => {
      send.mockRejectedValue(new Error('offline'));
      handle.mockReturnValue(throwError(() => new HttpErrorResponse({ error: new ProgressEvent('error') })));
      const call = firstValueFrom(client(kind).get('https://bank.example/'));
      await expect(call).rejects.toMatchObject({ status: 0, error: null });
    });
  });

  it('waits 40 seconds for a response, also in a browser', async () => {
    await firstValueFrom(client('browser').get('https://bank.example/'));
    expect((handle.mock.calls[0]![0] as HttpRequest<unknown>).timeout).toBe(40_000);
  });
});
