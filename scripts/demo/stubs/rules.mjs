import { category } from '../life/categories.mjs';

const rule = (id, keyword, icon) => ({
  id,
  category: category(icon).value,
  keyword,
  transactionType: null,
  product: null,
  outflow: null,
});

export default {
  'regole-user': [
    rule(1, 'Palestra', 'sport'),
    rule(2, 'Trattoria', 'ristoranti'),
    rule(3, 'Farmacia', 'salute'),
  ],
};
