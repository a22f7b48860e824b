import { BackIcon, Bar, BarTitle } from '../../views/bar';
import { BarIcon } from '../../views/bar_icon';
import { TakeAction } from '../../views/take_action';

interface Props {
  customerName?: string | null;
  /** One step back in the history when nothing else is said. */
  goBack?: () => void;
  /** What the pencil does; without it there is none. */
  takeAction?: () => void;
  /** The feature under which a tap on the pencil is counted. */
  category?: string;
}

/** The bar of a screen about one record, from which the user may go on to take action on it. */
export const SubViewHeader = ({ customerName, goBack, takeAction, category = 'Unknown' }: Props) => (
  <Bar start={<BackIcon onClick={goBack} />}>
    <BarTitle>{customerName}</BarTitle>
    {takeAction && (
      <BarIcon
        label="Take Action"
        icon={TakeAction}
        data-ga-category={category}
        data-ga-action="initTakeAction"
        onClick={takeAction}
      />
    )}
  </Bar>
);
