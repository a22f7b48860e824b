import { Hono } from 'hono';

/** The pictures that users have taken, by the lead code of whom they show. */
const albums = new Map<string, File[]>();

/** Where they are found, the latest first. */
export const uploadedPictures = (leadCode: string): string[] =>
  (albums.get(leadCode) ?? []).map((_, place) => `/demo/uploads/${leadCode}/${place}`).reverse();

/** Pictures of customers and partners. */
export const uploads = new Hono();

uploads.post('/vantro/vantro_upload.php', async (c) => {
  const { upfile1: picture, lead_code } = await c.req.parseBody();
  if (!(picture instanceof File)) return c.json({ status: 'failure', message: 'No file was sent' }, 400);
  const leadCode = String(lead_code);
  albums.set(leadCode, [...(albums.get(leadCode) ?? []), picture]);
  return c.json({ status: 'success', message: 'Uploaded' });
});

uploads.get('/demo/uploads/:leadCode/:place', async (c) => {
  const picture = albums.get(c.req.param('leadCode'))?.[Number(c.req.param('place'))];
  if (!picture) return c.notFound();
  return c.body(await picture.arrayBuffer(), 200, { 'content-type': picture.type || 'image/jpeg' });
});
