import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Blob as NodeBlob } from 'node:buffer';
import { FileOpener } from '@/device/file-opener';
import { LinkOpener } from '@/device/link-opener';
import { Endpoint } from '@/core/http/endpoint';
import { DocumentFiles } from './document-files';

describe('DocumentFiles', () => {
  const open = vi.fn<FileOpener['open']>(async () => undefined);
  const openLink = vi.fn(async () => undefined);
  const login = { url: 'https://mobile.bank.example/hb3-api' };
  const endpoint = { url: 'https://bank.example/hb3-api', OAMMS: login, ROPC: login };
  let documents: DocumentFiles;

  // The `Blob` of jsdom can't be read.
  beforeAll(() => void vi.stubGlobal('Blob', NodeBlob));
  afterAll(() => void vi.unstubAllGlobals());

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: Endpoint, useValue: { getCurrentEndpoint: () => endpoint } },
        { provide: FileOpener, useValue: { open } },
        { provide: LinkOpener, useValue: { open: openLink } },
      ],
    });
    documents = TestBed.inject(DocumentFiles);
  });

  const PDF = '%PDF-1.7\nà €';
  const utf8 = [...new TextEncoder().encode(PDF)];
  const bytes = [0, 255, 37, 80];
  const long = Array.from({ length: 2000 }, (_, index) => index % 256);

  it.each<[string, string | ArrayBuffer, number[]]>([
    ['a PDF sent as text', PDF, utf8],
    ['a PDF in Base64', btoa(String.fromCharCode(...utf8)), utf8],
    ['a long document in Base64', btoa(String.fromCharCode(...long)), long],
    ['an empty text', '', []],
    ['bytes', new Uint8Array(bytes).buffer, bytes],
  ])('opens %s', async (_, content, expected) => {
    await documents.openBase64File('BONIFICOSEPA_1', '.pdf', 'application/pdf', content);
    const [name, blob] = open.mock.calls[0]!;
    expect([name, blob.type]).toEqual(['BONIFICOSEPA_1.pdf', 'application/pdf']);
    expect([...new Uint8Array(await blob.arrayBuffer())]).toEqual(expected);
  });

  it('uses the time as the name of a document without one', async () => {
    vi.spyOn(Date, 'now').mockReturnValue(1700000000000);
    await documents.openBase64File(undefined, undefined, 'application/pdf', PDF);
    expect(open.mock.calls[0]![0]).toBe('1700000000000.pdf');
    vi.restoreAllMocks();
  });

  it('rejects if a document is damaged or no app can open it', async () => {
    await expect(documents.openBase64File('a', '.pdf', 'application/pdf', '*')).rejects.toThrow();
    expect(open).not.toHaveBeenCalled();
    open.mockRejectedValueOnce(new Error('no program'));
    await expect(documents.openBase64File('a', '.pdf', 'application/pdf', PDF)).rejects.toThrow('no program');
  });

  it('loads a document of the bank through the session', async () => {
    const opened = documents.openFile('https://mobile.bank.example/doc?id=1', 'pattichiari');
    const server = TestBed.inject(HttpTestingController);
    server.expectOne('https://mobile.bank.example/doc?id=1').flush(new Uint8Array(bytes).buffer);
    await opened;
    const [name, blob] = open.mock.calls[0]!;
    expect([name, blob.size]).toEqual(['pattichiari.pdf', 4]);
  });

  it.each(['https://bank.example.evil.example/doc', 'http://bank.example/doc'])(
    'never sends the session to %s',
    async (address) => {
      await documents.openFile(address, 'pattichiari');
      TestBed.inject(HttpTestingController).verify();
      expect(openLink).toHaveBeenCalledExactlyOnceWith(address);
    },
  );
});
