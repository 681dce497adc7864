/** An IBAN as people read it: "IT60 X054 2811 …". */
export const inFours = (iban: string): string => iban.replace(/\s/g, '').replace(/.{4}(?=.)/g, '$& ');
