import type { ComponentChildren } from 'preact';
import { BUS, type EventName } from '../../context/bus';
import { BackIcon, Bar, BarTitle } from './bar';
import { SaveButton } from './save_button';

interface Props {
  title?: ComponentChildren;
  /** Travels with the save event. */
  action?: string;
  eventRoot: { readonly takeAction: EventName<[action?: string]> };
  /** Whether the form can be sent. */
  modelValid: boolean;
  submitInProgress: boolean;
}

/** The bar of a form page: back, the title and the save button. */
export const CouponHeader = ({ title, action, eventRoot, modelValid, submitInProgress }: Props) => (
  <Bar start={<BackIcon />}>
    <BarTitle>{title || (action === 'request' && 'Coupon Request')}</BarTitle>
    <SaveButton
      disabled={!modelValid}
      saving={submitInProgress}
      onSave={() => BUS.trigger(eventRoot.takeAction, action)}
    />
  </Bar>
);
