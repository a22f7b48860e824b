import { Hono } from 'hono';

interface Upload {
  customer: string;
  attachment: string;
  purpose: string;
  picture: File;
}

/** The pictures of customers that arrived since the server started. */
export const uploadedPictures: Upload[] = [];

export const uploads = new Hono();

uploads.post('/vantro/vantro_upload.php', async (c) => {
  const { upfile1: picture, lead_code, attachment_id, attachment_purpose } = await c.req.parseBody();
  if (!(picture instanceof File)) return c.json({ status: 'failure', message: 'No file was sent' }, 400);
  uploadedPictures.push({
    customer: String(lead_code ?? ''),
    attachment: String(attachment_id ?? ''),
    purpose: String(attachment_purpose ?? ''),
    picture,
  });
  return c.json({ status: 'success', message: 'Uploaded' });
});
