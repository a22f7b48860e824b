import type { LucideIcon } from 'lucide-preact';
import { useMemo, useRef } from 'preact/hooks';
import { BackIcon, Bar, BarTitle } from './bar';
import { SaveButton } from './save_button';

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

/** The title bar of a page that holds one form. A letter typed into the form draws nothing of it again. */
export function FormHeader(props: Props) {
  const { title, onSave, saveDisabled = false, saveIcon, saveLabel, goBack } = props;
  const latest = useRef(props);
  latest.current = props;
  const hasSave = Boolean(onSave);
  const hasWayBack = Boolean(goBack);
  return useMemo(
    () => (
      <Bar start={<BackIcon onClick={hasWayBack ? () => latest.current.goBack?.() : undefined} />}>
        <BarTitle>{title}</BarTitle>
        {hasSave && (
          <SaveButton
            disabled={saveDisabled}
            icon={saveIcon}
            label={saveLabel}
            onSave={() => latest.current.onSave?.()}
          />
        )}
      </Bar>
    ),
    [title, hasSave, saveDisabled, saveIcon, saveLabel, hasWayBack],
  );
}
