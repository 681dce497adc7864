import { TestBed } from '@angular/core/testing';
import { APP_CONSTS } from '../app-consts';
import { IstitutoService } from './istituto-service';

const identity = (ENV: object) => {
  TestBed.configureTestingModule({ providers: [{ provide: APP_CONSTS, useValue: { ENV } }] });
  const istituto = TestBed.inject(IstitutoService);
  return {
    istituto,
    now: () => [
      istituto.getAbi(),
      istituto.getCodiceIstituto(),
      istituto.getBrand(),
      istituto.getGruppoBancario(),
    ],
  };
};

describe('IstitutoService', () => {
  it('returns the linked bank and the brand of a customer, and those of the build after a logout', () => {
    const { istituto, now } = identity({
      ABI: '07731',
      CODICE_ISTITUTO: '47',
      BRAND: 'default',
      BANK_NAME: 'KASTREL',
      GRUPPO_BANCARIO: 'GRUPPO',
    });
    const own = ['07731', '47', 'default', 'GRUPPO'];
    expect(now()).toEqual(own);

    istituto.setAbiDinamico('07762');
    istituto.setCodiceIstitutoDinamico('384');
    istituto.setBrandDinamico('giovani');
    expect(now()).toEqual(['07762', '384', 'giovani', 'GRUPPO']);
    expect(istituto.brandOriginale).toBe('default');

    istituto.reset();
    expect(now()).toEqual(own);
  });

  it('has defaults for what the build leaves out, and returns institute 000 as 395', () => {
    const { now } = identity({ ABI: '07731', CODICE_ISTITUTO: '000', BANK_NAME: 'KASTREL' });
    expect(now()).toEqual(['07731', '395', 'default', 'KASTREL']);
  });
});
