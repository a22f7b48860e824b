import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { Hono } from 'hono';
import { named, shown } from './action_form_parts';

/** What the chat's users say of it, and the widget in which they chat. */
export const liveChat = new Hono();

const STEPS = [1, 3, 4, 5];

liveChat.post('/vantro/update_zoho_chat_events.php', async (c) => {
  const { visit_id, status } = await c.req.json();
  return visit_id && STEPS.includes(status)
    ? c.json({ status: 'success' })
    : c.json({ message: 'Which chat is this?' }, 400);
});

liveChat.get('/vantro/chat_feedback_meta_form.php', (c) =>
  c.json({
    definitions: shown([
      { id: 'rating', type: 'rating', label: 'How was the chat?', tag: 'Feedback' },
      {
        id: 'solved',
        type: 'local',
        options: 'radio',
        label: 'Is your question answered?',
        lookup: 'answers',
        tag: 'Feedback',
        transitions: [{ type: 'state', onValue: ['no'], target: ['open'], state: 'on' }],
      },
      { id: 'open', type: 'text_block', label: 'What is still open?', tag: 'Feedback', state: 'off' },
    ]),
    local: { answers: named({ yes: 'Yes', no: 'No' }) },
    editable: true,
  }),
);

liveChat.post('/vantro/update_chat_feedback.php', async (c) => {
  const { visit_id, rating } = await c.req.json();
  if (!visit_id) return c.json({ message: 'Which chat is this about?' }, 400);
  return c.json({ message: `Thank you for rating the chat with ${rating} stars` });
});

liveChat.get('/demo/chat_widget.js', async (c) => {
  const script = await readFile(join(import.meta.dirname, 'chat_widget.js'), 'utf8');
  return c.body(script, 200, { 'content-type': 'text/javascript' });
});
