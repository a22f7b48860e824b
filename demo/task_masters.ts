/*
 * Serves the learning catalogue over HTTP and takes in assignments made from it. The list routes
 * filter by text, and an empty filter matches everything; pageOf then cuts out one page and puts
 * the totals in the headers. Lists of categories and groups leave out their nested children, which
 * come only with the detail route.
 */
import { Hono } from 'hono';
import { type Assignment, assign } from './task_assignment';
import { categories, groups, templates } from './task_master_data';
import { hasText, taskGroups, taskUsers } from './task_people';
import { askedBy, pageOf, TASK_SERVER } from './task_session';

/** What there is to learn, and giving it to people: the task server's other half. */
export const taskMasters = new Hono().basePath(TASK_SERVER);

taskMasters.get('/categories', (c) => {
  const { name = '' } = c.req.query();
  const found = categories.filter((category) => hasText(category.name, name));
  return c.json(pageOf(c, found).map(({ groups, ...row }) => row));
});

taskMasters.get('/groups', (c) => {
  const { name = '', category_name = '' } = c.req.query();
  const found = groups.filter(
    (group) => hasText(group.name, name) && hasText(group.category.label, category_name),
  );
  return c.json(pageOf(c, found).map(({ task_templates, ...row }) => row));
});

taskMasters.get('/task_template', (c) => {
  const { subject = '', group_name = '', category_name = '' } = c.req.query();
  const found = templates.filter(
    (template) =>
      hasText(template.subject, subject) &&
      hasText(template.group.label, group_name) &&
      hasText(template.category.label, category_name),
  );
  return c.json(pageOf(c, found));
});

/**
 * The keys have to be the words that the route below accepts, since its first parameter is looked
 * up here.
 */
const DETAILS = { category: categories, group: groups, task_template: templates };

taskMasters.get('/:level{category|group|task_template}/:id', (c) => {
  const { level, id } = c.req.param();
  const masters: { id: number }[] = DETAILS[level as keyof typeof DETAILS];
  // An id that isn't a number becomes NaN, which equals nothing, and so ends in the 404.
  const master = masters.find((each) => each.id === Number(id));
  return master ? c.json(master) : c.json({ message: 'It has been deleted.' }, 404);
});

taskMasters.get('/assignees', (c) => {
  const { q = '' } = c.req.query();
  // User 204 and group 204 both exist, so only the type tells them apart.
  const found = [
    ...taskUsers.map(({ id, label }) => ({ id, label, type: 'USER' })),
    ...taskGroups.map(({ id, label }) => ({ id, label, type: 'GROUP' })),
  ].filter(({ label }) => hasText(label, q));
  return c.json(found);
});

taskMasters.post('/assign', async (c) => {
  // A refusal is sent whole, because its fields tell the client which question to answer before it
  // asks again.
  const refusal = assign(await c.req.json<Assignment>(), askedBy(c));
  return refusal ? c.json(refusal, 422) : c.json({ message: 'Assigned' });
});
