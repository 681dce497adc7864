import { Capacitor, CapacitorCookies, CapacitorHttp, type HttpResponse } from '@capacitor/core';
import { decodeBase64 } from '../base64';
import type { NativeHttp } from '../native-http';

/** Incomplete JSON. It replaces a response that the phone couldn't parse, so that the caller can't parse it either. */
const CUT_OFF = '{';

const isBytes = (type: string) => type === 'arraybuffer' || type === 'blob';

export const nativeHttp: NativeHttp = {
  available: Capacitor.isPluginAvailable('CapacitorHttp'),
  send: async ({ data, timeout, responseType, ...request }) => {
    const answer = await CapacitorHttp.request({
      ...request,
      connectTimeout: timeout,
      readTimeout: timeout,
      responseType: isBytes(responseType) ? (responseType as 'blob') : 'text',
      // An iPhone refuses a request whose data are null.
      ...(data != null && { data }),
    });
    const { status, headers } = answer;
    if (!isBytes(responseType)) return { status, headers, data: textOf(answer) };
    const bytes = isJson(answer) ? new TextEncoder().encode(textOf(answer)) : decodeBase64(answer.data);
    return { status, headers, data: responseType === 'blob' ? new Blob([bytes]) : bytes.buffer };
  },
  forgetCookies: () => CapacitorCookies.clearAllCookies(),
};

const isJson = ({ headers }: HttpResponse) => /json/i.test(header(headers, 'content-type'));

function header(headers: HttpResponse['headers'], name: string): string {
  return Object.entries(headers).find(([key]) => key.toLowerCase() === name)?.[1] ?? '';
}

/** The phone parses JSON itself. For invalid JSON it returns an error message in the phone's language. */
function textOf(answer: HttpResponse): string {
  const { data } = answer;
  if (typeof data !== 'string') return JSON.stringify(data ?? null);
  // An error message contains blanks. The plain texts that the bank sends, such as an IBAN, don't.
  if (!isJson(answer) || !/\s/.test(data)) return data;
  return header(answer.headers, 'content-length') === '0' ? '' : CUT_OFF;
}
