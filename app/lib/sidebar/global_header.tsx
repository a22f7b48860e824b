import { RefreshCw } from 'lucide-preact';
import type { ComponentChild, ComponentChildren } from 'preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { PageProps } from '../../pages';
import { BarTitle } from '../views/bar';
import { BarIcon } from '../views/bar_icon';
import { withSidebar } from './with_sidebar';

/** Puts the side menu in front of the task dashboard, with the given menu of task pages in its bar. */
export const GlobalHeader = (
  components: readonly ComponentChild[],
  props: PageProps,
  actionLet?: ComponentChildren,
): ComponentChild[] =>
  withSidebar(components, props, {
    actionlet: (
      <>
        <BarTitle>DASHBOARD</BarTitle>
        <BarIcon label="Refresh" icon={RefreshCw} onClick={() => BUS.trigger(events.tasks.dashboard)} />
        {actionLet}
      </>
    ),
  });
