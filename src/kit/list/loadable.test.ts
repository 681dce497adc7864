import { Loadable } from './loadable';

describe('Loadable', () => {
  const open = () => {
    const requests: { subject: string; answer: (text?: string) => void; fail: () => void }[] = [];
    const reading = new Loadable(
      (subject: string) =>
        new Promise<string | undefined>((answer, fail) => requests.push({ subject, answer, fail })),
    );
    const state = () => [reading.value(), reading.failed()];
    return { reading, requests, state };
  };

  it('repeats the latest request after a failure, and shows neither value nor failure meanwhile', async () => {
    const { reading, requests, state } = open();
    await reading.again();
    expect(requests).toHaveLength(0);

    void reading.load('first');
    const second = reading.load('second');
    requests[1]!.fail();
    await second;
    expect(state()).toEqual([undefined, true]);

    const again = reading.again();
    expect(requests[2]!.subject).toBe('second');
    expect(state()).toEqual([undefined, false]);
    requests[2]!.answer('text');
    await again;
    expect(state()).toEqual(['text', false]);
  });

  it('keeps the old value during load, but not during begin', async () => {
    const { reading, requests, state } = open();
    const first = reading.begin('subject');
    requests[0]!.answer('old');
    await first;
    void reading.load('subject');
    expect(state()).toEqual(['old', false]);
    void reading.begin('other');
    expect(state()).toEqual([undefined, false]);
  });

  it('keeps the old value if a refresh fails, but not if something else was chosen meanwhile', async () => {
    const { reading, requests, state } = open();
    const fail = async (load: Promise<void>) => {
      requests.at(-1)!.fail();
      await load;
    };
    reading.value.set('old');
    await fail(reading.refresh('subject'));
    expect(state()).toEqual(['old', false]);
    const refresh = reading.refresh('subject');
    await fail(reading.begin('other'));
    requests[1]!.fail();
    await refresh;
    expect(state()).toEqual([undefined, true]);
  });

  it('drops a response to an earlier request, and counts an empty one as a failure', async () => {
    const { reading, requests, state } = open();
    const loads = [reading.load('first'), reading.load('second')];
    requests[1]!.answer('second');
    requests[0]!.answer('first');
    await Promise.all(loads);
    expect(state()).toEqual(['second', false]);

    const empty = reading.load('third');
    requests[2]!.answer();
    await empty;
    expect(state()).toEqual([undefined, true]);
  });
});
