/*
 * Shows one picture of a group and loads further ones when the user gets past those at hand.
 * openedPictures says which group is meant, whether it is loading and which event fetches more,
 * and useRecordOfPage ties that group to the page. The route holds the number of the picture, so
 * the arrows change the route and the new index comes back through options.
 */
import { ChevronLeft, ChevronRight } from 'lucide-preact';
import { useEffect, useLayoutEffect, useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { BarIcon } from '../../lib/views/bar_icon';
import { Image } from '../../lib/views/image';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { gotoUrl, type RouteOptions, router } from '../../routes';
import type { CustomersState } from '../models/customers_state';
import './customer_images.css';
import {
  openedPictures,
  type Pictures,
  takePictures,
} from '../../lib/customers/views/groups/opened_pictures';
import { SubViewHeader } from '../../lib/customers/views/sub_view_header';

interface Props {
  customers: CustomersState;
  options: RouteOptions;
}

const PAGE_SIZE = 4;

/** The pictures of a detail, one at a time. The route tells which. */
export function CustomerImages({ customers: { expel }, options }: Props) {
  const { detail, customerSummary: customer } = expel;
  const { pictures: opened = null, loading, viewMore } = openedPictures(detail, customer);
  const pictures = useRecordOfPage({ subject: opened }, takePictures, showCustomer);
  // The route counts from 1 and the elements from 0, so '3' gives 2. A missing, zero or unreadable
  // number gives the first picture.
  const index = (Number(options.subAction) || 1) - 1;
  const isNext = pictures !== null && isNextToLoad(pictures, index);

  /** One request for each time that the user gets to where the loaded pictures end, even if it fails. */
  const asked = useRef(false);
  const loadMore = () => {
    if (pictures)
      BUS.trigger(viewMore, pictures.cust_id, pictures.group_key, pictures.elements.length, PAGE_SIZE);
  };
  // Without a list of dependencies this runs after each drawing, so the mark in asked is what
  // stops a second request. It is cleared once the user leaves the end or the picture there has
  // arrived.
  useEffect(() => {
    if (!isNext) asked.current = false;
    if (!isNext || loading || asked.current) return;
    asked.current = true;
    loadMore();
  });

  const picture = pictures?.elements[index];
  // Setting the mark draws nothing by itself, so the loader stays until a later drawing finds that
  // loading is over. From then on the note offers a retry, which asks again without touching the
  // mark.
  return (
    <>
      <SubViewHeader customerName={pictures?.group_title} />
      {pictures && (
        <main class="page pictures">
          {picture && <Image src={picture.image} label={`Picture ${index + 1}`} size="big" />}
          {isNext && (
            <div class="tile big">
              {loading || !asked.current ? (
                <Loader />
              ) : (
                <RetryNote
                  message="Could not load the picture. Check the network and try again."
                  retry={loadMore}
                />
              )}
            </div>
          )}
          <Steps index={index} total={pictures.total_count ?? pictures.elements.length} />
        </main>
      )}
    </>
  );
}

const showCustomer = gotoUrl('/customers/show', true);

/**
 * With 4 of 9 loaded this holds for index 4 alone: 3 has its picture, and 5 lies beyond the next
 * one to load.
 */
const isNextToLoad = ({ elements, total_count }: Pictures, index: number): boolean =>
  index === elements.length && index < total_count;

function Steps({ index, total }: { index: number; total: number }) {
  const steps = useRef<HTMLDivElement>(null);
  // At either end the keyboard goes on with the other arrow.
  useLayoutEffect(() => {
    const arrows = [...(steps.current?.querySelectorAll('button') ?? [])];
    // Focus moves just if the disabled arrow held it, so a user who is elsewhere on the page isn't
    // disturbed.
    if (arrows.some((arrow) => arrow.disabled && arrow === document.activeElement)) {
      arrows.find((arrow) => !arrow.disabled)?.focus();
    }
  }, [index]);
  // showPicture counts from 1: at index 3, which is picture 4, the left arrow asks for 3 and the
  // right one for 5.
  return (
    <div class="picture-steps" ref={steps}>
      <BarIcon
        label="Previous picture"
        icon={ChevronLeft}
        disabled={index === 0}
        onClick={() => showPicture(index)}
      />
      {` ${index + 1} / ${total} `}
      <BarIcon
        label="Next picture"
        icon={ChevronRight}
        disabled={index >= total - 1}
        onClick={() => showPicture(index + 2)}
      />
    </div>
  );
}

/** All pictures share one place in the history, so that going back leads to where they were opened. */
const showPicture = (number: number) => router.setRoute(`/customers/images/${number}`, { replace: true });
