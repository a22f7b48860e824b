import { type LucideIcon, RefreshCw } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarTitle } from './bar';
import { BarIcon } from './bar_icon';

interface Props {
  title?: string;
  icon?: LucideIcon;
  /** What the icon does, in words. */
  iconLabel?: string;
  iconAction?: () => void;
  /** Under which category and action a tap on the icon is counted. */
  analyticsCategory?: string;
  analyticsAction?: string;
}

/** A title and one button. It stands in a bar. */
export const TitleActionBar = ({
  title = 'Latest Releases',
  icon = RefreshCw,
  iconLabel = 'Refresh',
  iconAction = () => BUS.trigger(events.latestReleases.refresh),
  analyticsCategory = 'latest_releases',
  analyticsAction = 'refresh',
}: Props) => (
  <>
    <BarTitle>{title}</BarTitle>
    <BarIcon
      label={iconLabel}
      icon={icon}
      data-ga-category={analyticsCategory}
      data-ga-action={analyticsAction}
      onClick={iconAction}
    />
  </>
);
