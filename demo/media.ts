/*
 * Draws placeholder pictures and makes a short sound on request, so that no media files are
 * needed. Picture and video routes turn the address into a number, from which `sceneOf` picks a
 * colour and a scene; `drawn` wraps the result as SVG. Logos take their colour in the same way but
 * have a fixed shape. The sound is a WAV file that is put together byte by byte. Nothing is
 * stored, and the same address gives the same answer.
 */
import { type Context, Hono } from 'hono';

/** Pictures and sounds that records refer to by their address. */
export const media = new Hono();

/**
 * The order decides which colour an address gets, so a change here recolours existing pictures.
 */
const COLORS = ['#7c9a92', '#b08968', '#6d83a8', '#a26769', '#8a8f5c'];

type Drawing = (color: string) => string;

/**
 * Calls `draw` with the places from 0 to `count - 1` and joins the pieces without a separator, as
 * markup needs none.
 */
const row = (count: number, draw: (place: number) => string): string =>
  Array.from({ length: count }, (_, place) => draw(place)).join('');

/**
 * Eight strips of 40 make up the awning, from x = 40 to 360, which is the width of the wall. Even
 * places are coloured, odd ones white.
 */
const front: Drawing = (color) => `
  <path d="M40 130h320v150H40z" fill="#f6f1e7"/>
  ${row(8, (place) => `<path d="M${40 + place * 40} 90h40v40a20 20 0 0 1-40 0z" fill="${place % 2 ? '#fff' : color}"/>`)}
  <path d="M60 40h280v40H60z" fill="#fff"/><path d="M90 55h220v10H90z" fill="${color}"/>
  <path d="M70 175h150v80H70z" fill="#bcd3e3"/><path d="M255 165h70v115h-70z" fill="${color}"/>
  ${row(4, (place) => `<path d="M${80 + place * 34} 222h24v33H${80 + place * 34}z" fill="${COLORS[place]}"/>`)}`;

/**
 * Heights run from 34 to 58 in steps of 8. Each is subtracted from the board's y, so that all
 * goods stand on the board. Shelf 1, place 2 gives (5 + 6) % 4 = 3, thus a height of 58 and a top
 * at 185 - 58 = 127.
 */
const shelves: Drawing = (color) => `
  <path d="M40 30h320v250H40z" fill="#f6f1e7"/>
  ${row(
    3,
    (shelf) => `
    ${row(7, (place) => {
      const height = 34 + ((shelf * 5 + place * 3) % 4) * 8;
      return `<rect x="${56 + place * 42}" y="${105 + shelf * 80 - height}" width="30" height="${height}" rx="4" fill="${COLORS[(shelf + place) % COLORS.length]}"/>`;
    })}
    <path d="M40 ${105 + shelf * 80}h320v8H40z" fill="${color}"/>`,
  )}`;

const counter: Drawing = (color) => `
  <path d="M40 190h320v90H40z" fill="#d9b48a"/><path d="M30 175h340v20H30z" fill="#f6f1e7"/>
  <path d="M90 80h130v80H90z" fill="#2f3a4a"/><path d="M98 88h114v64H98z" fill="#d3e5fb"/>
  <path d="M145 160h20v15h-20z" fill="#2f3a4a"/><path d="M108 100h60v8h-60zM108 118h90v8h-90z" fill="${color}"/>
  <path d="M260 135h70v40h-70z" fill="#2f3a4a"/><path d="M272 95h46v45h-46z" fill="#fff"/>
  <path d="M280 105h30v5h-30zM280 118h22v5h-22z" fill="${color}"/>`;

/**
 * Three scenes and five colours have no common divisor, so the pictures repeat only after fifteen
 * numbers.
 */
const SCENES = [front, shelves, counter];

/**
 * Drawings must keep to the 400 by 300 units of the view box. The content type tells the browser
 * that this is SVG, even where the address ends in ".jpg".
 */
const drawn = (c: Context, drawing: string) =>
  c.body(
    `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="300" viewBox="0 0 400 300">${drawing}</svg>`,
    200,
    { 'content-type': 'image/svg+xml' },
  );

/** Shops from outside and inside. */
media.get('/demo/pictures/:number', (c) => sceneOf(c, Number.parseInt(c.req.param('number'), 10)));

/** What the video platform shows of a video, such as "tallis-7". */
media.get('/demo/videos/:id/hqdefault.jpg', (c) => sceneOf(c, Number(c.req.param('id').replace(/\D/g, ''))));

/**
 * Number 7 gives colour 7 % 5 = 2 and scene 7 % 3 = 1, the shelves. An address without a number
 * gives NaN in the picture route, which finds nothing in either list and so falls back to the shop
 * front.
 */
function sceneOf(c: Context, number: number) {
  const color = COLORS[number % COLORS.length] ?? '';
  const scene = SCENES[number % SCENES.length] ?? front;
  return drawn(c, `<path d="M0 0h400v300H0z" fill="${color}" opacity=".45"/>${scene(color)}`);
}

media.get('/demo/logos/:number', (c) => {
  const color = COLORS[Number.parseInt(c.req.param('number'), 10) % COLORS.length];
  return drawn(
    c,
    `<path d="M0 0h400v300H0z" fill="#fff"/>
    <path d="M200 40l95 35v75c0 55-40 90-95 115-55-25-95-60-95-115V75z" fill="${color}"/>
    <path d="M155 150l32 34 62-72" fill="none" stroke="#fff" stroke-width="20"/>`,
  );
});

/**
 * Samples per second. As a sample is one byte, this is also the number of bytes per second.
 */
const RATE = 8000;
const SECONDS = 2;

/** A call that is nothing but its dial tone. */
media.get('/demo/clips/call.wav', (c) => {
  const samples = RATE * SECONDS;
  // The header takes 44 bytes and the samples 16000, one byte each.
  const file = new DataView(new ArrayBuffer(44 + samples));
  const write = (place: number, text: string) =>
    [...text].forEach((letter, index) => {
      // One byte for each letter, which is enough for the ASCII names of the chunks.
      file.setUint8(place + index, letter.charCodeAt(0));
    });
  write(0, 'RIFF');
  // This size leaves out the first eight bytes of the file, hence 36 and not 44. `true` asks for
  // little-endian numbers, which WAV requires.
  file.setUint32(4, 36 + samples, true);
  write(8, 'WAVEfmt ');
  // Length of the format block that follows, up to byte 36.
  file.setUint32(16, 16, true);
  // One channel of eight-bit samples.
  for (const [place, value] of [20, 22, 32].map((place) => [place, 1] as const)) {
    // The 1 means uncompressed samples at place 20, one channel at 22 and one byte per sample
    // frame at 32.
    file.setUint16(place, value, true);
  }
  file.setUint32(24, RATE, true);
  file.setUint32(28, RATE, true);
  file.setUint16(34, 8, true);
  write(36, 'data');
  file.setUint32(40, samples, true);
  for (let sample = 0; sample < samples; sample++) {
    // Eight-bit samples are unsigned with silence at 128, so the wave swings between 88 and 168.
    // At 425 Hz two seconds hold 850 whole waves, and the sound ends where a wave ends.
    file.setUint8(44 + sample, 128 + 40 * Math.sin((sample * 2 * Math.PI * 425) / RATE));
  }
  return c.body(file.buffer as ArrayBuffer, 200, { 'content-type': 'audio/wav' });
});
