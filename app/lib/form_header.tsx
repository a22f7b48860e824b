import { type LucideIcon, Save } from 'lucide-preact';
import { BackIcon, Bar, BarTitle } from './views/bar';
import { classes } from './views/classes';

interface Props {
  title?: string | null;
  /** Saves the page; without it the bar has no save control. */
  onSave?: () => void;
  saveDisabled?: boolean;
  saveIcon?: LucideIcon;
  /** What the icon stands for, when it isn't saving. */
  saveLabel?: string;
  /** Where the back arrow leads: one step back in the history when nothing else is said. */
  goBack?: () => void;
}

/** The title bar of a page that holds one form. */
export const FormHeader = ({
  title,
  onSave,
  saveDisabled = false,
  saveIcon: Icon = Save,
  saveLabel = 'Save',
  goBack,
}: Props) => (
  <Bar start={<BackIcon onClick={goBack} />}>
    <BarTitle>{title}</BarTitle>
    {onSave && (
      <button
        type="button"
        class={classes('bar-save', saveDisabled && 'disabled')}
        aria-label={saveLabel}
        disabled={saveDisabled}
        onClick={onSave}
      >
        <Icon />
      </button>
    )}
  </Bar>
);
