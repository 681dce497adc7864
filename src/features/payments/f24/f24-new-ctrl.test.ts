import { TestBed } from '@angular/core/testing';
import { RootContext } from '@/core/root-context';
import { RubricaServices } from '@/domain/rubrica/rubrica-services';
import { ModalService } from '@/kit/overlays/modal-service';
import { openScreen } from '@/orders/order/screen-testing';
import { F24NewCtrl } from './f24-new-ctrl';

const ada = { id: 4, cognome: 'Neri', nome: 'Ada', cf: 'ADA', luogoNascita: 'Valdirena' };
const order = {
  codiceRapporto: 2,
  contribuente: {
    codiceFiscale: 'ADA',
    codiceFiscaleTutore: 'GUARDIAN',
    datiAnagrafici: { cognome: 'Neri', nome: 'Ada' },
  },
};

async function open(given = {}) {
  const { page } = await openScreen(F24NewCtrl, { given });
  const screen = page.component;
  const take = async (contact: object) => {
    vi.spyOn(TestBed.inject(RubricaServices), 'openAddressBook').mockResolvedValue(contact);
    await screen['openAddressBook']();
  };
  return { screen, take, taxpayer: screen['form'].controls.contribuente };
}

it("applies corrections to the taxpayer's contact, until an order fills the form", async () => {
  const { screen, take, taxpayer } = await open();
  const correct = (contact: object) =>
    TestBed.inject(RootContext).emit('rubrica:contact-changed', { id: 4, contact: { ...ada, ...contact } });
  await take(ada);
  taxpayer.patchValue({ comune: 'Typed' });
  correct({ cf: 'NEW', luogoNascita: 'Belluno' });
  expect(taxpayer.value).toMatchObject({ cognome: 'Neri', codiceFiscale: 'NEW', comune: 'Typed' });
  await screen['order'].use({ title: '', order }, false);
  correct({ cf: 'NEWER', cognome: 'Bianchi' });
  expect(taxpayer.value).toMatchObject({ cognome: 'Neri', codiceFiscale: 'ADA' });
});

it('fills in the guardian of a draft, whichever draft has filled the form before', async () => {
  const { screen, taxpayer } = await open();
  const unnamed = { codiceFiscale: 'BRUNO', codiceFiscaleTutore: 'GUARDIAN' };
  for (const contribuente of [unnamed, order.contribuente]) {
    await screen['order'].use({ title: '', order: { ...order, contribuente } }, true);
    expect(taxpayer.value.codiceFiscaleTutore).toBe('GUARDIAN');
  }
});

it('keeps a looked-up code of the guardian when another taxpayer is picked', async () => {
  const { screen, take, taxpayer } = await open({ repeat: order });
  await vi.waitFor(() => expect(taxpayer.value.codiceFiscaleTutore).toBe('GUARDIAN'));
  vi.spyOn(TestBed.inject(ModalService), 'show').mockResolvedValue('02');
  const code = taxpayer.controls.codiceIdentificativoCFTutore;
  await screen['searches'].fill(code, 'ricercaCodiciIdentificativi');
  await take({ id: 5, cognome: 'Neri', nome: 'Bruno', cf: 'BRUNO' });
  expect([taxpayer.value.codiceFiscaleTutore, code.value]).toEqual([null, '02']);
});
