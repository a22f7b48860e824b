/*
 * Draws the groups as tiles, or a note if there are none, and begins a chat when a tile is
 * pressed. The press becomes two events on the bus, the group and then the agents' address.
 */
import { MessageCircle } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ChatGroup } from '../../context/events/chat';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';

/** Asks what the user wants to chat about. */
export const ChatGroupSelection = ({ groups }: { groups: readonly ChatGroup[] }) => (
  <main class="page cards" {...useMenuSwipe()}>
    {groups.length === 0 && <EmptyState icon={MessageCircle}>Nobody to chat with yet</EmptyState>}
    <ul class="hub">
      {groups.map((group) => (
        <ChatGroupCard key={group.id} group={group} />
      ))}
    </ul>
  </main>
);

/**
 * Thanks to `memo`, a tile is drawn again only when it gets another `group` object.
 */
const ChatGroupCard = memo(({ group }: { group: ChatGroup }) => (
  <li>
    <button
      type="button"
      class="hub-tile"
      data-ga-category="chat"
      data-ga-action="groups"
      onClick={() => beginChat(group)}
    >
      <MessageCircle />
      {group.name}
    </button>
  </li>
));

/** The page goes on to the chat as soon as it has a group. */
function beginChat(group: ChatGroup): void {
  BUS.trigger(events.chat.updateSelectedGroup, group);
  // This has to follow the choice, which empties the record. Without the remote flag it is only
  // noted, and reaches the server with the first step that the widget reports.
  BUS.trigger(events.chat.updateData, { agent_group_id: group.id, request_to_agent: group.agent_email });
}
