import { videoAt } from './code/video/ownServer';

const isFrench = navigator.language.startsWith('fr');
const find = (selector) => document.querySelector(selector);

if (isFrench) {
  document.documentElement.lang = 'fr';
  document.title = 'Équipe de soins Tessarin';
  for (const element of document.querySelectorAll('[data-fr]')) element.textContent = element.dataset.fr;
}

const says = isFrench
  ? {
      call: 'Appeler',
      calling: (name) => `Appel à ${name}…`,
      ringing: (name) => `Ça sonne chez ${name}.`,
      acceptedCall: (name) => `${name} a répondu.`,
      askingForPermission: (name) => `${name} doit autoriser la caméra et le microphone.`,
      acceptedPermission: (name) => `${name} est là.`,
      declinedPermission: (name) => `${name} n’a pas autorisé la caméra ou le microphone.`,
      mutedAudio: (name) => `${name} a coupé son microphone.`,
      unmutedAudio: (name) => `${name} a réactivé son microphone.`,
      endedCall: (name) => `${name} a raccroché.`,
      hungUp: () => 'Vous avez raccroché.',
      lost: () => 'La connexion a été perdue.',
    }
  : {
      call: 'Call',
      calling: (name) => `Calling ${name}…`,
      ringing: (name) => `Ringing ${name}…`,
      acceptedCall: (name) => `${name} has answered.`,
      askingForPermission: (name) => `${name} is asked to allow the camera and the microphone.`,
      acceptedPermission: (name) => `${name} is there.`,
      declinedPermission: (name) => `${name} has not allowed the camera or the microphone.`,
      mutedAudio: (name) => `${name} is muted.`,
      unmutedAudio: (name) => `${name} can be heard again.`,
      endedCall: (name) => `${name} has hung up.`,
      hungUp: () => 'You have hung up.',
      lost: () => 'The line was lost.',
    };

const RING_MILLISECONDS = 2000;
const controls = find('#controls');
const client = videoAt(`${location.origin.replace('http', 'ws')}/video`);

/** A drawing that replaces the camera's picture on a computer without a camera. */
function drawFace() {
  const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
  const paint = canvas.getContext('2d');
  paint.font = '240px sans-serif';
  paint.textAlign = 'center';
  setInterval(() => {
    paint.fillStyle = '#ffefe2';
    paint.fillRect(0, 0, canvas.width, canvas.height);
    paint.fillStyle = '#212020';
    paint.fillText('🧑‍⚕️', 320 + 30 * Math.sin(Date.now() / 700), 320);
  }, 100);
  return canvas.captureStream(10);
}
const { mediaDevices } = navigator;
const askForCamera = mediaDevices.getUserMedia.bind(mediaDevices);
mediaDevices.getUserMedia = (wish) => askForCamera(wish).catch(drawFace);

/** The current call, from the first ring on. */
let call;

const tell = (name) => {
  find('#status').textContent = says[name](call.member.name);
};
const post = (path, body) =>
  fetch(path, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(body) });
const signal = (type) => client.sendSignal(type, { ...call.data, sender: 'care-platform' });

function end(reason) {
  if (!call) return;
  tell(reason);
  clearInterval(call.ringing);
  call.own?.stop();
  call.seen?.stop();
  call = undefined;
  controls.hidden = true;
  client.disconnect();
  showPeople();
}

async function start(member) {
  const userId = find('#practitioner').value;
  call = { member, data: { callId: crypto.randomUUID(), userId, episodeId: member.episodeId } };
  tell('calling');
  controls.reset();
  controls.hidden = false;
  showPeople();
  const { api_key, session_id, token } = await (await post('sessions', { memberId: member.id })).json();
  client.createSession(api_key, session_id, token);
}

function applyControls() {
  const { muted, cameraOff, line } = controls.elements;
  if (!call) return;
  call.own?.send({ audio: !muted.checked, video: !cameraOff.checked });
  post('line', { memberId: call.member.id, loss: Number(line.value) });
}

async function showSelf() {
  const current = call;
  clearInterval(current.ringing);
  const { publish } = await client.media();
  const own = await publish(find('#self'), 'care-platform');
  if (call !== current) return own.stop();
  current.own = own;
  applyControls();
}

client.on('sessionConnected', () => {
  if (!call) return;
  signal('calling');
  call.ringing = setInterval(() => signal('calling'), RING_MILLISECONDS);
});
client.on('sessionFailed', () => end('lost'));
client.on('sessionDisconnected', () => end('lost'));

client.on('signal', ({ type, data }) => {
  const { sender, callId } = JSON.parse(data);
  if (!call || sender !== 'patient' || callId !== call.data.callId) return;
  if (type === 'endedCall' || type === 'declinedPermission') return end(type);
  if (says[type]) tell(type);
  if (type === 'acceptedCall') showSelf();
});

client.on('streamCreated', async ({ streamId, name }) => {
  if (!call || name !== 'patient' || call.seen?.streamId === streamId) return;
  call.seen?.stop();
  // Set before the wait, because the same stream is announced twice in a row. Two connections would disturb each other.
  const seen = { streamId, stop() {} };
  call.seen = seen;
  const { subscribe } = await client.media();
  if (call?.seen !== seen) return;
  Object.assign(seen, subscribe(streamId, find('#member')));
  applyControls();
});

/** The member has reloaded the page, or lost the connection. */
client.on('streamDestroyed', ({ streamId }) => {
  if (call?.seen?.streamId !== streamId) return;
  call.seen.stop();
  call.seen = undefined;
  tell('lost');
});

find('#hang-up').onclick = () => {
  signal('endedCall');
  end('hungUp');
};
controls.onchange = applyControls;

let shown;

async function showPeople() {
  const people = await (await fetch('people')).text();
  // Redraw only after changes, because a button that is replaced while it is pressed gets no click.
  const news = `${people}${Boolean(call)}`;
  if (news === shown) return;
  shown = news;
  const { careTeam, members } = JSON.parse(people);
  const choice = find('#practitioner');
  if (choice.options.length === 0) choice.append(...careTeam.map(({ id, name }) => new Option(name, id)));
  find('#nobody').hidden = members.length > 0;
  find('#members').replaceChildren(
    ...members.map((member) => {
      const row = document.createElement('li');
      const button = Object.assign(document.createElement('button'), { type: 'button', textContent: says.call });
      button.ariaLabel = `${says.call} ${member.name}`;
      button.disabled = call !== undefined;
      button.onclick = () => start(member);
      row.append(member.name, button);
      return row;
    }),
  );
}

showPeople();
setInterval(showPeople, 2000);
