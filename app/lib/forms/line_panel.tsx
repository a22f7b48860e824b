import { Trash } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useId, useLayoutEffect, useState } from 'preact/hooks';
import type { Way } from '../state_machine/missing';
import { BarIcon } from '../views/bar_icon';
import { FoldHead } from '../views/fold_head';
import './line_panel.css';

interface Props {
  index: number;
  title: string;
  /** What is said of the line beside its title while it is folded away. */
  summary?: string;
  /** What the line lacks, as its heading tells while it is folded away. */
  missing: Way | undefined;
  isOpen: boolean;
  toggle: () => void;
  /** What is folded away stays in the page. */
  staysDrawn?: boolean;
  /** Without it, the line can't be deleted. */
  remove?: () => void;
  children: ComponentChildren;
}

/** One line of a field, under a heading that folds it away. */
export function LinePanel(props: Props) {
  const { index, title, summary, missing, isOpen, toggle, staysDrawn, remove, children } = props;
  const isDrawn = isOpen || staysDrawn;
  const bodyId = useId();
  return (
    <section class="card" data-entry={index}>
      <div class="panel-head line-head">
        <FoldHead
          title={title}
          isOpen={isOpen}
          toggle={toggle}
          controls={isDrawn ? bodyId : undefined}
          isIncomplete={missing !== undefined}
        >
          {summary && !isOpen && (
            <span class="row-date" aria-hidden="true">
              {summary}
            </span>
          )}
        </FoldHead>
        {remove && <BarIcon label={`Delete ${title}`} icon={Trash} onClick={remove} />}
      </div>
      {isDrawn && (
        <div id={bodyId} class={isOpen ? 'card-body fields' : 'hidden'}>
          {children}
        </div>
      )}
    </section>
  );
}

/** A panel that opens when its line becomes the last one, and closes when another one comes after it. */
export function useOpenWhenLast(isLast: boolean): [isOpen: boolean, toggle: () => void] {
  const [isOpen, setOpen] = useState(isLast);
  useLayoutEffect(() => setOpen(isLast), [isLast]);
  return [isOpen, () => setOpen((wasOpen) => !wasOpen)];
}

/** A panel that is open for as long as its line is the last one, until its heading is tapped. The first tap closes it. */
export function useOpenUntilTapped(isLast: boolean): [isOpen: boolean, toggle: () => void] {
  const [isOpened, setOpened] = useState<boolean>();
  return [isOpened ?? isLast, () => setOpened(isOpened === false)];
}
