// Replaces the payment service's script. The field for cards is a page from another origin in a frame, so the page
// around it can't read the card number.

window.Stripe = () => {
  function createCard({ style = {} } = {}, locale) {
    const frame = document.createElement('iframe');
    const { port1: field, port2: inFrame } = new MessageChannel();
    const address = new URL('{{FOREIGN_URL}}/payments/field.html');
    address.searchParams.set('locale', locale ?? 'en');
    frame.src = address.href;
    frame.title = locale?.startsWith('fr') ? 'Champ sécurisé pour la carte' : 'Secure card field';
    frame.style.cssText = 'display: block; width: 100%; height: 20px; border: 0; color-scheme: light;';
    frame.onload = () => frame.contentWindow.postMessage({ style }, address.origin, [inFrame]);
    return {
      field,
      mount: (place) => place.append(frame),
      destroy: () => frame.remove(),
    };
  }

  return {
    elements: ({ locale } = {}) => ({ create: (_kind, options) => createCard(options, locale) }),
    createToken: ({ field }, details) =>
      new Promise((resolve) => {
        field.onmessage = ({ data }) => resolve(data);
        field.postMessage(details);
      }),
  };
};
