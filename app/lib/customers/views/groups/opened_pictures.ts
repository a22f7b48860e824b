import { castDraft } from 'immer';
import { BUS, type EventName } from '../../../../context/bus';
import { event } from '../../../../context/event';
import { events } from '../../../../context/events';
import type { CustomerSummary, DetailPage } from '../../../../context/events/arguments';
import { FeatureModel } from '../../../../context/feature_model';
import { perUser } from '../../../../context/present_user';
import { Deferrable } from '../../../../mixins/deferrable';
import { CustomerDetailScrollable } from '../../customer_detail_scrollable';
import type { Detail, DetailGroup, DetailImage, Paged } from '../../detail_groups';

export type Pictures = Paged<'customer_images', DetailImage>;

/** Pictures out of another feature's detail. They grow here, since the viewer knows only the customer book. */
class OtherPictures extends CustomerDetailScrollable(
  Deferrable(FeatureModel<{ expel: { detail: Detail } }>),
) {
  protected state: { expel: { detail: Detail } } = { expel: { detail: { data: null, loading: false } } };

  take(pictures: Pictures): void {
    this.clearDetail();
    this.update(({ expel }) => {
      expel.detail.data = [castDraft(pictures)];
    });
  }
}

const { customer_details: moreOfBook } = events.customers;
const moreOfOthers = event<DetailPage>('app::customers::pictures::more(cust_id|key|offset)');

interface Viewer {
  readonly others: OtherPictures;
  /** The group in which a picture was tapped last. */
  opened?: Pick<Pictures, 'cust_id' | 'group_key'>;
}

const viewer = perUser((bus): Viewer => {
  const others = new OtherPictures(bus);
  bus.bind(moreOfOthers, (custId, groupKey, loaded, pageSize) =>
    others.fetchNextPage(groupKey, custId, loaded, pageSize),
  );
  return { others };
});

export function openPicture(pictures: Pictures, viewMore: EventName<DetailPage>, number: number): void {
  takePictures(pictures);
  // Those of the book grow there.
  if (viewMore === moreOfBook) viewer().others.clearDetail();
  BUS.trigger(events.ui.route, `/customers/images/${number}`);
}

/** Has these looked through, whatever the details are about by now. */
export function takePictures(pictures: Pictures): void {
  viewer().opened = pictures;
  viewer().others.take(pictures);
}

interface OpenedPictures {
  pictures?: Pictures;
  loading: boolean;
  /** The event that loads more of them. */
  viewMore: EventName<DetailPage>;
}

/**
 * The pictures to look through: the group that was tapped, or else the first one of the customer book. Those of the book
 * have its customer's name for a title.
 */
export function openedPictures(book: Detail, customer: CustomerSummary | null): OpenedPictures {
  const { others, opened } = viewer();
  const other = others.getState().expel.detail;
  const isOfBook = !other.data;
  const { data, loading } = isOfBook ? book : other;
  const groups = (data ?? []).filter(isPictures);
  const tapped = groups.find(
    ({ cust_id, group_key }) => cust_id === opened?.cust_id && group_key === opened.group_key,
  );
  const pictures = tapped ?? groups[0];
  return {
    pictures: pictures && isOfBook ? { ...pictures, group_title: customer?.cust_name ?? '' } : pictures,
    loading,
    viewMore: isOfBook ? moreOfBook : moreOfOthers,
  };
}

const isPictures = (group: DetailGroup): group is Pictures => group.group_type === 'customer_images';
