/*
 * Turns the groups of a detail into cards, choosing the body by `group_type`. All groups share one
 * player: its `play` function is handed down to the lines that link to a recording, and the player
 * itself is drawn ahead of the cards. Groups that grow are wrapped in `PagedGroup`, which triggers
 * `viewMore` with the customer, the group's key and the number loaded; the longer list then
 * arrives through `groups`.
 */
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import type { EventName } from '../../../context/bus';
import type { DetailPage } from '../../../context/events/arguments';
import type { RouteOptions } from '../../../routes';
import { Section } from '../../state_machine/views/section';
import { CustomerContactMoreDetails } from '../../views/customer_contact_more_details';
import { Image } from '../../views/image';
import type { DetailGroup } from '../detail_groups';
import { DisplayGroup, Values } from './groups/display_group';
import './groups/groups.css';
import { openPicture } from './groups/opened_pictures';
import { PagedGroup } from './groups/paged_group';
import { forgetOpenedChat, PastChats } from './groups/past_chats';
import { type Playback, usePlayer } from './player';

interface Props {
  groups: readonly DetailGroup[];
  /** The feature's event that loads more of a group. */
  viewMore: EventName<DetailPage>;
  /** The customer for whom calls are placed. */
  custId?: string;
  routingOpts: Pick<RouteOptions, 'subAction'>;
}

/**
 * Passed along with each request for more pictures. It doesn't limit how many of the loaded ones
 * are drawn.
 */
const PICTURES_A_PAGE = 4;

/**
 * Shows a detail as the server describes it, one card for each group. It stands among the cards of a page:
 *
 *     <main class="page cards">
 *       {detail.data && <GroupContainer groups={detail.data} viewMore={events.x.customer_details} ... />}
 *     </main>
 */
export function GroupContainer({ groups, viewMore, custId = '', routingOpts }: Props) {
  const { play, player } = usePlayer(routingOpts);
  // Runs once, after the first drawing. The chats can still read which one was opened while they
  // are drawn, and a later visit starts without it.
  useEffect(forgetOpenedChat, []);
  // Groups are keyed by their place, so a card keeps its open or closed state when its group is
  // replaced by a longer one.
  return (
    <>
      {player}
      {groups.map((group, place) => (
        <Group key={place} group={group} viewMore={viewMore} custId={custId} playback={play} />
      ))}
    </>
  );
}

interface GroupProps extends Pick<Props, 'viewMore'> {
  group: DetailGroup;
  custId: string;
  playback: Playback;
}

/**
 * Skips drawing while all four props are identical. A group that grows must therefore arrive as a
 * new object, and `playback` has to stay the same function for this to save work.
 */
const Group = memo(({ group, viewMore, custId, playback }: GroupProps) => {
  switch (group.group_type) {
    case '':
      return (
        <Section tag={group.group_title} expanded={Boolean(group.show_by_default)}>
          <div class="card-body">
            <Values elements={group.elements} playback={playback} />
          </div>
        </Section>
      );
    // The count in the foot is of nested groups, not of the lines inside them.
    case 'paginated_group':
      return (
        <PagedGroup group={group} viewMore={viewMore}>
          <div class="card-body">
            {group.elements.map((nested, place) => (
              <DisplayGroup key={place} data={nested} playback={playback} />
            ))}
          </div>
        </PagedGroup>
      );
    case 'customer_contacts':
      return (
        <PagedGroup group={group} viewMore={viewMore}>
          <div class="card-body">
            <CustomerContactMoreDetails customerContacts={group.elements} custId={custId} />
          </div>
        </PagedGroup>
      );
    // Pictures are numbered from 1, so the first tile is "Picture 1" and leads to
    // `/customers/images/1`.
    case 'customer_images':
      return (
        <PagedGroup group={group} viewMore={viewMore} pageSize={PICTURES_A_PAGE}>
          <div class="card-body tiles">
            {group.elements.map(({ thumbnail }, place) => (
              <Image
                key={place}
                src={thumbnail}
                label={`Picture ${place + 1}`}
                onClick={() => openPicture(group, viewMore, place + 1)}
              />
            ))}
          </div>
        </PagedGroup>
      );
    case 'chat_history':
      return <PastChats group={group} viewMore={viewMore} />;
    // A type that isn't known here gets no card, and the other groups still show.
    default:
      return null;
  }
});
