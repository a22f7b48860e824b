import type { LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useMemo, useRef } from 'preact/hooks';
import { BackIcon, Bar, BarTitle } from './bar';
import { SaveButton } from './save_button';
import type { FormToSend } from './submit_button';

interface Props {
  title?: ComponentChildren;
  /** What the page saves; nothing while it isn't there. */
  form: FormToSend | undefined;
  /** Saves the page; without it the bar has no save control. */
  onSave?: () => void;
  saveIcon?: LucideIcon;
  /** Where the back arrow leads: one step back in the history when nothing else is said. */
  goBack?: () => void;
}

/** The title bar of a page that holds one form. A letter typed into the form draws nothing of it again. */
export function FormHeader(props: Props) {
  const { title, form, onSave, saveIcon, goBack } = props;
  const latest = useRef(props);
  latest.current = props;
  const hasSave = Boolean(onSave);
  const hasWayBack = Boolean(goBack);
  return useMemo(
    () => (
      <Bar start={<BackIcon onClick={hasWayBack ? () => latest.current.goBack?.() : undefined} />}>
        <BarTitle>{title}</BarTitle>
        {hasSave && <SaveButton form={form} icon={saveIcon} onSave={() => latest.current.onSave?.()} />}
      </Bar>
    ),
    [title, form?.validations, form?.loading, hasSave, saveIcon, hasWayBack],
  );
}
