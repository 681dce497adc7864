import { Validators } from './validators';

it.each<[keyof typeof Validators, string[], string[]]>([
  ['STRINGPATTERN1', ['&c', "Rata 3/4 dell'auto; ok?"], ['', ' a', 'a "b"', '/a', 'è']],
  ['STRINGPATTERN2', ['(a), b-c.'], ['', ' a', 'a/b', 'a\n']],
  ['TRADING_AMOUNT', ['5', '10', '0.5', '12.', '3.1234'], ['', '0', '05', '.5', '1,5', '3.12345']],
])('%s accepts %j and refuses %j', (name, valid, invalid) => {
  expect([...valid, ...invalid].filter((value) => Validators[name].test(value))).toEqual(valid);
});
