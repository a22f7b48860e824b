import { events } from '../context/events';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { AdvanceEntryHeader } from '../lib/views/advance_entry_header';
import { FormBody } from '../lib/views/form_body';
import type { PageFunction } from '../pages';

export const DealerOrderEntryView: PageFunction<'dealerOrderEntry'> = (components, props) => {
  const { digest } = props.dealerOrderEntry;
  const { validations, loading = false } = digest.actionable ?? {};
  return [
    ...withSidebar(components, props, {
      actionlet: (
        <AdvanceEntryHeader
          title="Dealer Order Entry"
          eventRoot={events.dealerOrderEntry}
          modelValid={validations?.model === true}
          submitInProgress={loading}
        />
      ),
    }),
    <FormBody
      key="form"
      form={digest}
      eventRoot={events.dealerOrderEntry}
      masterStore={props.masterStore}
      initCall
    />,
  ];
};
