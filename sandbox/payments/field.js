// The field for cards, with the payment service's test numbers. The number never leaves this page. The service only
// receives its last digits and the outcome.

const form = document.forms[0];
const { number, expiry, cvc } = form.elements;

const texts = {
  en: { number: 'Card number', expiry: 'MM / YY', cvc: 'CVC' },
  fr: { number: 'Numéro de carte', expiry: 'MM / AA', cvc: 'CVC' },
};
const language = new URLSearchParams(location.search).get('locale')?.startsWith('fr') ? 'fr' : 'en';
document.documentElement.lang = language;
for (const input of [number, expiry, cvc]) {
  input.placeholder = texts[language][input.name];
  input.ariaLabel = texts[language][input.name];
}

const TEST_CARDS = {
  4242424242424242: 'good',
  4000001240000000: 'good',
  5555555555554444: 'good',
  378282246310005: 'good',
  // These cards can't be saved.
  4000000000000002: 'card_declined',
  4000000000000069: 'expired_card',
  // This card can be saved, but payments with it fail.
  4000000000000341: 'declined_later',
};

const digitsOf = ({ value }) => value.replace(/\D/g, '');

function isMistyped(digits) {
  const sum = [...digits].reverse().reduce((total, digit, place) => {
    const value = Number(digit) * (place % 2 ? 2 : 1);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return sum % 10 > 0;
}

/** The first field with an error, and the payment service's code for it. */
function findError() {
  const digits = digitsOf(number);
  if (digits.length < 15) return [number, 'incomplete_number'];
  if (isMistyped(digits)) return [number, 'invalid_number'];
  const [month, year] = [digitsOf(expiry).slice(0, 2), digitsOf(expiry).slice(2)];
  if (year.length < 2 || month < 1 || month > 12) return [expiry, 'incomplete_expiry'];
  if (new Date(2000 + Number(year), Number(month)) <= new Date()) return [expiry, 'invalid_expiry_year_past'];
  if (digitsOf(cvc).length < 3) return [cvc, 'incomplete_cvc'];
  return [];
}

number.oninput = () => {
  number.value = digitsOf(number)
    .slice(0, 16)
    .replace(/(\d{4})(?=\d)/g, '$1 ');
};
expiry.oninput = ({ inputType }) => {
  const digits = digitsOf(expiry).slice(0, 4);
  if (digits.length > 2 || (digits.length === 2 && inputType !== 'deleteContentBackward')) {
    expiry.value = `${digits.slice(0, 2)} / ${digits.slice(2)}`;
  }
};
form.oninput = ({ target }) => target.removeAttribute('aria-invalid');
form.onsubmit = (event) => event.preventDefault();

async function createToken({ name }) {
  const [wrong, code] = findError();
  if (wrong) {
    wrong.ariaInvalid = 'true';
    return { error: { type: 'validation_error', code } };
  }
  const digits = digitsOf(number);
  const outcome = TEST_CARDS[digits];
  if (!outcome) {
    number.ariaInvalid = 'true';
    return { error: { type: 'card_error', code: 'not_a_test_card' } };
  }
  const card = {
    cardholder_name: name,
    last_4_digits: digits.slice(-4),
    expiration_month: Number(digitsOf(expiry).slice(0, 2)),
    expiration_year: 2000 + Number(digitsOf(expiry).slice(2)),
  };
  try {
    const headers = { 'Content-Type': 'application/json' };
    const answer = await fetch('tokens', { method: 'POST', headers, body: JSON.stringify({ card, outcome }) });
    return { token: await answer.json() };
  } catch {
    return { error: { type: 'api_connection_error' } };
  }
}

window.onmessage = ({ data: { style }, ports: [page] }) => {
  if (!page) return;
  const { base = {}, invalid = {} } = style;
  const look = { color: base.color, placeholder: base['::placeholder']?.color, invalid: invalid.color };
  for (const [name, color] of Object.entries(look)) document.body.style.setProperty(`--${name}`, color);
  page.onmessage = async ({ data }) => page.postMessage(await createToken(data));
};
