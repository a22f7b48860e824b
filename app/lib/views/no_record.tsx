import type { LucideIcon } from 'lucide-preact';
import { useEffect, useState } from 'preact/hooks';
import { gotoUrl } from '../../routes';
import { BackIcon, Bar, BarTitle } from './bar';
import { EmptyState } from './empty_state';

/** Milliseconds in which a page that is about to change has done so. */
const LEAVING = 300;

interface Props {
  title: string;
  icon: LucideIcon;
  /** What isn't there, for instance "customer". */
  missing: string;
  listAddress: string;
  /** What leads there, where that is no list. */
  wayOut?: string;
}

/**
 * What an address shows that leads to no record, for instance after the app was started anew. A form's
 * record also goes when it was saved, shortly before its page does: that is nothing to tell.
 */
export function NoRecord({ title, icon, missing, listAddress, wayOut = 'Show the list' }: Props) {
  const showList = gotoUrl(listAddress, true);
  const [isLeft, setLeft] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setLeft(false), LEAVING);
    return () => clearTimeout(timer);
  }, []);
  if (isLeft) return null;
  return (
    <>
      <Bar start={<BackIcon onClick={showList} />}>
        <BarTitle>{title}</BarTitle>
      </Bar>
      <main class="page">
        <EmptyState icon={icon}>
          There is no {missing} here.
          <button type="button" class="button quiet" onClick={showList}>
            {wayOut}
          </button>
        </EmptyState>
      </main>
    </>
  );
}
