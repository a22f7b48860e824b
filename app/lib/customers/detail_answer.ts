import type { DetailGroup, PastChat } from './detail_groups';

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
    return { ...whole, elements: whole.elements.map(withTranscript) };
  }
  return whole;
}

export const withTranscript = (chat: PastChat): PastChat => ({
  ...chat,
  chat_transcript: chat.chat_transcript ?? {},
});

const withElements = <Group extends { readonly elements: readonly unknown[] }>(group: Group): Group => ({
  ...group,
  elements: Array.isArray(group.elements) ? group.elements.filter(isRecord) : [],
});

const isRecord = (value: unknown): boolean => typeof value === 'object' && value !== null;
