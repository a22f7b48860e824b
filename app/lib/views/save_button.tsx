import { type LucideIcon, Save } from 'lucide-preact';
import { classes } from './classes';
import { Spinner } from './loader';
import './save_button.css';
import { showMissing } from './show_missing';

interface Props {
  disabled: boolean;
  /** While a submission runs, a spinner takes the icon's place and taps do nothing. */
  saving?: boolean;
  icon?: LucideIcon;
  /** What the icon stands for, when it isn't saving. */
  label?: string;
  onSave: () => void;
}

/**
 * Submits the form of the page, at the right end of its bar. While it can't, a tap on its place shows what is missing.
 * A tap that ends there may also have been what completed the form, by leaving the last text.
 */
export function SaveButton({ disabled, saving = false, icon: Icon = Save, label = 'Save', onSave }: Props) {
  const tapBeside = () => {
    if (saving) return;
    if (disabled) showMissing();
    else onSave();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: what is missing stands below each field as well
    <span class="save-place" onClick={({ target, currentTarget }) => target === currentTarget && tapBeside()}>
      <button
        type="button"
        class={classes('bar-save', disabled && !saving && 'disabled')}
        aria-label={label}
        aria-busy={saving}
        disabled={disabled || saving}
        onClick={onSave}
      >
        {saving ? <Spinner small /> : <Icon />}
      </button>
    </span>
  );
}
