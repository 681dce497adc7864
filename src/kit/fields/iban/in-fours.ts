/** An IBAN or the number of a card as people read it: "IT60 X054 2811 …". */
export const inFours = (number: string | number | null | undefined): string =>
  `${number ?? ''}`.replace(/\s/g, '').replace(/.{4}(?=.)/g, '$& ');
