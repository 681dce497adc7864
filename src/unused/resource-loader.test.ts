import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ResourceLoader } from './resource-loader';

describe('ResourceLoader', () => {
  let loader: ResourceLoader;
  let server: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    loader = TestBed.inject(ResourceLoader);
    server = TestBed.inject(HttpTestingController);
  });

  it.each([
    ['x/{d0}/{d1}/t', [], 'x/t'],
    ['x/{d0}/{d1}/t', ['A'], 'x/A/t'],
    ['x/{d0}/{d1}/t', ['A', 'B', 'C'], 'x/A/B/t'],
    ['x/{d0}/{d0}/t', ['A'], 'x/A/t'],
    ['x/{d0}/t', ['$&'], 'x/$&/t'],
    ['x/{d1}', ['A'], 'x/'],
    ['a//b///c', null, 'a/b/c'],
  ])('resolves %s with %j to %s', (template, domains, path) => {
    expect(loader.getResolvedURL(template, domains)).toBe(path);
  });

  it('tries ever more general variants, and keeps the list of domains', async () => {
    const domains = ['A', 'B'];
    loader.setDomains(domains);
    for (const found of ['x/A/t', 'x/t', 'none']) {
      const body = loader.getResource('x/{d0}/{d1}/t').catch(() => 'failed');
      for (const path of ['x/A/B/t', 'x/A/t', 'x/t']) {
        const request = await vi.waitFor(() => server.expectOne(path));
        if (path === found) {
          request.flush('body');
          break;
        }
        request.flush('', { status: 404, statusText: 'Not Found' });
      }
      expect(await body).toBe(found === 'none' ? 'failed' : 'body');
    }
    expect(loader.getDomains()).toEqual(['A', 'B']);
    server.verify();
  });
});
