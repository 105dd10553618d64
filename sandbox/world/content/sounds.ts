const RATE = 8000;
const SECONDS = 24;
/** Seconds for breathing in and out. */
const BREATH = 8;

/** Four chords, with the frequencies of their notes in hertz. */
const CHORDS = [
  [130.8, 196, 261.6, 329.6],
  [110, 164.8, 220, 329.6],
  [87.3, 174.6, 261.6, 349.2],
  [98, 146.8, 246.9, 392],
];

/** Soft chords that swell and fade at the pace of slow breathing, as an uncompressed sound file. */
function breathe(): Buffer {
  const samples = RATE * SECONDS;
  const file = Buffer.alloc(44 + samples * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(36 + samples * 2, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(RATE * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples * 2, 40);
  for (let sample = 0; sample < samples; sample += 1) {
    const time = sample / RATE;
    const chord = CHORDS[Math.floor((time / BREATH) * 2) % CHORDS.length] ?? [];
    const swell = Math.sin((Math.PI * time * 2) / BREATH) ** 2;
    const sound = chord.reduce((sum, hertz) => sum + Math.sin(2 * Math.PI * hertz * time), 0) / chord.length;
    file.writeInt16LE(Math.round(9000 * swell * sound), 44 + sample * 2);
  }
  return file;
}

let sound: Buffer | undefined;

export function quietSound(): Buffer {
  sound ??= breathe();
  return sound;
}
