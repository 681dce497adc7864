import { TestBed } from '@angular/core/testing';
import { NativeHttp } from '@/device/native-http';
import { Platform } from '@/device/platform';
import { APP_CONSTS } from '@/core/app-consts';
import { Endpoint } from '@/core/http/endpoint';
import { NotifyService } from '@/kit/overlays/notify-service';
import { PinnedPrelogin } from './pinned-prelogin';

const QUERY = { abi: '07731', codiceProdotto: 'default', canale: 'mobile', checkservice: true } as const;
const REFUSED = new Error('another certificate');

describe('the settings over a pinned connection', () => {
  it.each<[string, SSLPinning: string, attempts: unknown[], result: object | null | undefined, told: number]>(
    [
      ['come from the bank', 'pinned', [{ status: 200, data: '{"a":1}' }], { a: 1 }, 0],
      ['are missing if the bank returns an error', 'pinned', [{ status: 500, data: '<html>' }], undefined, 0],
      ['may be read over an ordinary connection after a warning', 'warning', [REFUSED], null, 1],
      [
        'are never read over an ordinary connection if pinning is mandatory',
        'pinned',
        [REFUSED, REFUSED, { status: 200, data: '{}' }],
        {},
        2,
      ],
    ],
  )('%s', async (_, SSLPinning, attempts, result, told) => {
    const send = vi.fn(async (_request: { url: string }) => {
      const attempt = attempts.shift();
      if (attempt === REFUSED) throw attempt;
      return attempt;
    });
    const notify = { showAlertErrore: vi.fn() };
    const exit = vi.fn();
    const ENV = {
      SSLPinning,
      START_ENDPOINT: 'P',
      ENDPOINTS: { P: { url: 'https://other.example', ROPC: { url: 'https://bank.example/hb3-api' } } },
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: APP_CONSTS, useValue: { ENV } },
        { provide: NativeHttp, useValue: { send } },
        { provide: NotifyService, useValue: notify },
        { provide: Platform, useValue: { exit } },
      ],
    });
    // Somebody has logged in since the app started.
    TestBed.inject(Endpoint).useFlow('ROPC');
    expect(await TestBed.inject(PinnedPrelogin).read(QUERY)).toEqual(result);
    expect(notify.showAlertErrore).toHaveBeenCalledTimes(told);
    expect(exit).toHaveBeenCalledTimes(SSLPinning === 'pinned' ? told : 0);
    expect(new Set(send.mock.calls.map(([{ url }]) => url))).toEqual(
      new Set([
        'https://bank.example/hb3-api/api/public/prelogin?abi=07731&codiceProdotto=default&canale=mobile&checkservice=true',
      ]),
    );
  });
});
