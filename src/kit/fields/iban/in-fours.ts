/** An IBAN or a card number in groups of four, such as "IT60 X054 2811 …". */
export const inFours = (number: string | number | null | undefined): string =>
  `${number ?? ''}`.replace(/\s/g, '').replace(/.{4}(?=.)/g, '$& ');
