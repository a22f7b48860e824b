/*
 * Loads the outlets if there are none yet, lets the user choose one and shows its fields. All
 * input goes to the model over the bus and returns in `gstin`, from which `missingIn` works out
 * what is still to be stated before the password can be sent.
 */
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { ListHeader } from '../../lib/views/list_header';
import { Loader } from '../../lib/views/loader';
import { entriesToSend, SubmitButton } from '../../lib/views/submit_button';
import { type GstinState, selectedOutletOf } from '../models/gstin_form';
import { type GstinOutlet, missingIn } from '../models/gstin_outlet';
import './gst.css';
import banner from './gst_banner.svg';
import { GstinOutletFields } from './gstin_outlet_fields';

/** The form that states whether an outlet has a GSTIN, and which. */
export function Gstin({ gstin }: { gstin: GstinState }) {
  const { outlets, selectedOutlet, selectedContact, loading } = gstin;
  // Whoever comes back from the one-time password finds everything as it was.
  useEffect(() => {
    // Loading again would put the outlets as the server has them in place of what was typed, so it
    // is done only while the list is empty.
    if (outlets.length === 0) BUS.trigger(events.gst.outlets);
  }, []);
  // May be undefined while outlets are there. Then no fields are drawn, and `missingIn` names
  // "outlet" alone as missing.
  const outlet = selectedOutletOf(gstin);
  return (
    <>
      <ListHeader title="Update GSTIN" />
      {loading && <Loader saving={outlets.length > 0} />}
      <main class="page fill" data-ga-category="gst" data-ga-action="/gstin_update">
        <div class="infinite-scroll cards">
          <img class="gst-banner" src={banner} alt="GST" />
          {outlets.length > 0 && (
            <section class="card card-body card-lead fields">
              {outlets.length > 1 && <OutletChoice outlets={outlets} chosen={selectedOutlet} />}
              {outlet && <GstinOutletFields outlet={outlet} contact={selectedContact} />}
            </section>
          )}
        </div>
        <div class="foot">
          <SubmitButton
            form={outlets.length > 0 ? entriesToSend(missingIn(outlet, selectedContact)) : undefined}
            class="button whole"
            onSubmit={() => BUS.trigger(events.gst.sendOtp)}
          >
            {() => 'SEND OTP'}
          </SubmitButton>
        </div>
      </main>
    </>
  );
}

/**
 * Shown only for two or more outlets. An outlet "17" named "Asha Stores" reads "17 - Asha Stores",
 * and one without a name reads just "17". The `data-entry` is the same word that `missingIn` gives
 * for a missing outlet.
 */
const OutletChoice = ({ outlets, chosen }: { outlets: readonly GstinOutlet[]; chosen: string | null }) => (
  <ComboFor
    data-entry="outlet"
    options={outlets.map(({ cust_id: id, business_name: name }) => ({
      id,
      name: name ? `${id} - ${name}` : id,
    }))}
    selectedVal={chosen}
    changeHandler={(id) => BUS.trigger(events.gst.modelSave, 'outlet', id)}
    placeholder="Select outlet"
  />
);
