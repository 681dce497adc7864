import { TestBed } from '@angular/core/testing';
import { RsaToken } from '@/device/rsa-token';
import { PendingOperationServices } from '@/core/session/pending-operation-services';
import { RsaApproval } from './rsa-approval';

describe('RsaApproval', () => {
  it('approves a login with the passcode of the requested token', async () => {
    const library: Record<string, (options: never) => unknown> = {
      getDeviceID: () => 'phone',
      getTokenList: () => [{ serialNumber: '00111' }, { serialNumber: '00222' }],
      generatePasscode: ({ InfoOtpToken, pin }: { InfoOtpToken: { serialNumber: string }; pin: string }) => ({
        passcode: `${InfoOtpToken.serialNumber}-${pin}`,
      }),
    };
    const confermaPendingOperation = vi.fn(async () => undefined);
    TestBed.configureTestingModule({
      providers: [
        {
          provide: RsaToken,
          useValue: {
            available: true,
            call: async (name: string, options: never) => library[name]!(options),
          },
        },
        { provide: PendingOperationServices, useValue: { confermaPendingOperation } },
      ],
    });
    const token = TestBed.inject(RsaApproval).for('222');
    await token.answer(await token.fetch(''), '1234', true);
    // The bank identifies the phone by its first token.
    expect(confermaPendingOperation).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ serialID: '111' }),
      { tokencode: '00222-1234', pin: null },
    );
  });
});
