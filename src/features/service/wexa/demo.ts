/*
 * Simulates the offer service for the demo: posted feedback puts the banner's ID into the notes,
 * and later requests for offers leave those banners out.
 */
import type { DemoPart } from '@/demo/demo-part';
import type { Offerta, OfferFeedback } from '@/domain/offers/wexa-services';

const ANSWERED = 'offerte';

interface Event {
  readonly feedbackName: OfferFeedback;
  readonly parameters: { readonly bannerID: string };
}

export const demo: DemoPart = {
  // Offers that the customer has answered don't come again during the visit.
  answer: ({ url, body }, answer, { notes }) => {
    const answered = (notes.get(ANSWERED) ?? []) as readonly string[];
    if (url.endsWith('/wexa/postEvent')) {
      const { feedbackName, parameters } = body as Event;
      // Merely having seen an offer doesn't count as an answer, so it can come again.
      if (feedbackName !== 'Visto') notes.set(ANSWERED, [...answered, parameters.bannerID]);
      return {};
    }
    if (url.endsWith('/wexa/getOffers')) {
      const { offers } = answer as { readonly offers: readonly Offerta[] };
      // With A answered, the offers A, B and C yield only B.
      return { offers: offers.filter(({ bannerID }) => !answered.includes(bannerID!)).slice(0, 1) };
    }
    return undefined;
  },
};
