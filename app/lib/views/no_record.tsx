import type { LucideIcon } from 'lucide-preact';
import { gotoUrl } from '../../routes';
import { BackIcon, Bar, BarTitle } from './bar';
import { EmptyState } from './empty_state';

interface Props {
  title: string;
  icon: LucideIcon;
  /** What isn't there, for instance "customer". */
  missing: string;
  listAddress: string;
}

/** What an address shows that leads to no record, for instance after the app was started anew. */
export function NoRecord({ title, icon, missing, listAddress }: Props) {
  const showList = gotoUrl(listAddress);
  return (
    <>
      <Bar start={<BackIcon onClick={showList} />}>
        <BarTitle>{title}</BarTitle>
      </Bar>
      <main class="page">
        <EmptyState icon={icon}>
          There is no {missing} here.
          <button type="button" class="button quiet" onClick={showList}>
            Show the list
          </button>
        </EmptyState>
      </main>
    </>
  );
}
