import { Hono } from 'hono';

export const uploads = new Hono();

/** Pictures of customers. No page shows them again, so they are not kept. */
uploads.post('/vantro/vantro_upload.php', async (c) => {
  const { upfile1: picture } = await c.req.parseBody();
  if (!(picture instanceof File)) return c.json({ status: 'failure', message: 'No file was sent' }, 400);
  return c.json({ status: 'success', message: 'Uploaded' });
});
