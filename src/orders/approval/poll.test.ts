import { poll } from './poll';

describe('polling', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  const isOpen = (refusal: unknown) => refusal === 'wait';

  it.each([
    [undefined, 5000],
    [2000, 2000],
  ])('with a pause of %s sends one request at a time, %s ms apart', async (pause, milliseconds) => {
    let refuse!: (reason: string) => void;
    const ask = vi
      .fn<() => Promise<string>>()
      .mockImplementationOnce(() => new Promise((_, reject) => (refuse = reject)))
      .mockResolvedValueOnce('yes');
    const answer = poll(ask, { isOpen, pause, signal: new AbortController().signal });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(ask).toHaveBeenCalledOnce();
    refuse('wait');
    await vi.advanceTimersByTimeAsync(milliseconds - 1);
    expect(ask).toHaveBeenCalledOnce();
    await vi.advanceTimersByTimeAsync(1);
    expect(await answer).toBe('yes');
  });

  it('ends with any refusal that is final', async () => {
    const ask = vi.fn(() => Promise.reject('no'));
    await expect(poll(ask, { isOpen, signal: new AbortController().signal })).rejects.toBe('no');
    expect(ask).toHaveBeenCalledOnce();
  });

  it('sends no further request once aborted, but returns the result of a pending one', async () => {
    const inPause = new AbortController();
    const ask = vi.fn(() => Promise.reject('wait'));
    const nothing = poll(ask, { isOpen, signal: inPause.signal });
    await vi.advanceTimersByTimeAsync(10);
    inPause.abort();
    expect(await nothing).toBeUndefined();
    expect(ask).toHaveBeenCalledOnce();

    const underWay = new AbortController();
    const late = poll(async () => underWay.abort() ?? 'yes', { isOpen, signal: underWay.signal });
    expect(await late).toBe('yes');
  });
});
