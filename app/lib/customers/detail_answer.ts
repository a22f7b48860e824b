import type { DetailGroup } from './detail_groups';

/** The groups of an answer; null when it holds no list of them. */
export const groupsIn = (answer: unknown): DetailGroup[] | null =>
  Array.isArray(answer) ? answer.filter(isRecord).map(complete) : null;

/** A group as views rely on it, whatever the server has left out because it is empty. */
export function complete(group: DetailGroup): DetailGroup {
  const whole = withElements(group);
  if (whole.group_type === 'paginated_group') {
    return { ...whole, elements: whole.elements.map(withElements) };
  }
  if (whole.group_type === 'chat_history') {
    const chats = whole.elements.map((chat) => ({ ...chat, chat_transcript: chat.chat_transcript ?? {} }));
    return { ...whole, elements: chats };
  }
  return whole;
}

const withElements = <Group extends { readonly elements: readonly unknown[] }>(group: Group): Group => ({
  ...group,
  elements: Array.isArray(group.elements) ? group.elements.filter(isRecord) : [],
});

const isRecord = (value: unknown): boolean => typeof value === 'object' && value !== null;
