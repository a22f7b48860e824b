import { Hono } from 'hono';

/** Pictures and sounds that records refer to by their address. */
export const media = new Hono();

const COLORS = ['#7c9a92', '#b08968', '#6d83a8', '#a26769', '#8a8f5c'];

media.get('/demo/pictures/:number', (c) => {
  const number = Number.parseInt(c.req.param('number'), 10);
  const color = COLORS[number % COLORS.length];
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 300">
    <rect width="400" height="300" fill="${color}"/>
    <path d="M40 120h320l-24-50H64zM60 130h280v130H60z" fill="#fff" opacity=".85"/>
    <path d="M90 160h90v100H90zM210 160h100v60H210z" fill="${color}"/>
    <text x="200" y="110" text-anchor="middle" font-family="sans-serif" font-size="28">${number}</text>
  </svg>`;
  return c.body(picture, 200, { 'content-type': 'image/svg+xml' });
});

const RATE = 8000;
const SECONDS = 2;

/** A call that is nothing but its dial tone. */
media.get('/demo/clips/call.wav', (c) => {
  const samples = RATE * SECONDS;
  const file = new DataView(new ArrayBuffer(44 + samples));
  const write = (place: number, text: string) =>
    [...text].forEach((letter, index) => {
      file.setUint8(place + index, letter.charCodeAt(0));
    });
  write(0, 'RIFF');
  file.setUint32(4, 36 + samples, true);
  write(8, 'WAVEfmt ');
  file.setUint32(16, 16, true);
  // One channel of eight-bit samples.
  for (const [place, value] of [20, 22, 32].map((place) => [place, 1] as const)) {
    file.setUint16(place, value, true);
  }
  file.setUint32(24, RATE, true);
  file.setUint32(28, RATE, true);
  file.setUint16(34, 8, true);
  write(36, 'data');
  file.setUint32(40, samples, true);
  for (let sample = 0; sample < samples; sample++) {
    file.setUint8(44 + sample, 128 + 40 * Math.sin((sample * 2 * Math.PI * 425) / RATE));
  }
  return c.body(file.buffer as ArrayBuffer, 200, { 'content-type': 'audio/wav' });
});
