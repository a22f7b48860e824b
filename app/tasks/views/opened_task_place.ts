import { useLayoutEffect, useRef } from 'preact/hooks';
import { isSameId } from '../../lib/forms/choices';
import { isReturn } from '../../lib/page_history';
import { controlIn, focusRow } from '../../lib/views/kept_place';
import { router } from '../../routes';
import type { TaskRecord } from '../models/records';

interface Place {
  /** The task that was opened, and those after it. The next one stands in for it when it has left the list. */
  readonly tasks: readonly TaskRecord[];
  /** How far it stood below the upper edge of the list, in pixels. */
  readonly top: number;
  /** The number of the control in its row that has opened it. */
  readonly control: number;
}

/** Where the user has opened a task. Whoever leaves a list in another way begins at its top again. */
let left: Place | undefined;

/**
 * Has the pipeline show the task that was opened in it where it stood, with the focus on it. It is left with a
 * filter and comes back without one, so other tasks stand around it then, and the number of its row leads nowhere.
 * The block that scrolls takes the reference, and each `li` in it is a task.
 */
export function useOpenedTaskPlace(tasks: readonly TaskRecord[], isNewest: boolean) {
  const block = useRef<HTMLDivElement>(null);
  const shown = useRef(tasks);
  shown.current = tasks;
  const place = useRef(isReturn() ? left : undefined);
  const offset = useRef(0);

  // The tasks of before are there at once. Their newest state follows, and then all is in place.
  useLayoutEffect(() => {
    const list = block.current;
    if (!list || !place.current) return;
    const hasMoved = list.scrollTop !== offset.current;
    if (!hasMoved) bringBack(place.current, tasks, list);
    offset.current = list.scrollTop;
    if (hasMoved || isNewest) place.current = undefined;
  });

  useLayoutEffect(() => {
    const list = block.current;
    return () => {
      left = list ? placeIn(list, shown.current) : undefined;
    };
  }, []);
  return block;
}

function placeIn(list: HTMLElement, tasks: readonly TaskRecord[]): Place | undefined {
  const [, action = '', id] = router.getRoute();
  const opened = ['detail', 'update'].includes(action)
    ? tasks.findIndex((task) => isSameId(task.id, id))
    : -1;
  const row = rowsOf(list)[opened];
  return (
    row && {
      tasks: tasks.slice(opened),
      top: topOf(row, list),
      control: controlIn(row, document.activeElement),
    }
  );
}

function bringBack(place: Place, tasks: readonly TaskRecord[], list: HTMLElement): void {
  const places = place.tasks.map(({ id }) => tasks.findIndex((task) => task.id === id));
  const row = rowsOf(list)[places.find((index) => index >= 0) ?? -1];
  if (!row) return;
  list.scrollTop += topOf(row, list) - place.top;
  focusRow(row, place.control);
}

const rowsOf = (list: HTMLElement) => list.querySelectorAll('li');
const topOf = (row: HTMLElement, list: HTMLElement) =>
  row.getBoundingClientRect().top - list.getBoundingClientRect().top;
