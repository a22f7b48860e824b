import { List, type LucideIcon, Pencil, Save } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { classes } from '../../lib/views/classes';
import './task_kit.css';
import '../../lib/views/save_button.css';

type TapAction = (tap: MouseEvent) => void;

interface Props {
  title?: ComponentChildren;
  showBackButton?: boolean;
  /** Takes the place of the step back to the page before. */
  onBack?: () => void;
  showSaveButton?: boolean;
  onSave?: TapAction;
  showEditButton?: boolean;
  onEdit?: TapAction;
  /** The button that sends a form. */
  showOKButton?: boolean;
  onOK?: TapAction;
  /** What that button shows where the form isn't saved but, for instance, searched by. */
  okIcon?: LucideIcon;
  /** Dims that button. A tap still runs `onOK`, so that the form can show what it lacks. */
  disabled?: boolean;
  showListingButton?: boolean;
  onListing?: TapAction;
  /** What stands in one more button, such as its name. Without an action it is a control of its own. */
  customButton?: ComponentChildren;
  customButtonAction?: TapAction;
  /** Further controls, each with its own action. */
  buttons?: readonly ComponentChildren[];
}

/** The bar of the task manager's screens. It holds the controls whose flags are set. */
export const TitleBar = ({ okIcon: OKIcon = Save, ...bar }: Props) => (
  <Bar start={bar.showBackButton && <BackIcon onClick={bar.onBack} />}>
    <BarTitle>{bar.title}</BarTitle>
    {bar.showSaveButton && <BarIcon label="Save" icon={Save} onClick={bar.onSave} />}
    {bar.showEditButton && <BarIcon label="Edit" icon={Pencil} onClick={bar.onEdit} />}
    {bar.showOKButton && (
      <button type="button" class={classes('bar-save', bar.disabled && 'not-ready')} onClick={bar.onOK}>
        <OKIcon />
        <span class="spoken">save</span>
      </button>
    )}
    {bar.showListingButton && <BarIcon label="List" icon={List} onClick={bar.onListing} />}
    {bar.customButton && bar.customButtonAction ? (
      <button type="button" class="bar-chip" onClick={bar.customButtonAction}>
        {bar.customButton}
      </button>
    ) : (
      bar.customButton
    )}
    {bar.buttons}
  </Bar>
);
