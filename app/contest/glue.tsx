import { events } from '../context/events';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { AdvanceEntryHeader } from '../lib/views/advance_entry_header';
import { FormBody } from '../lib/views/form_body';
import type { PageFunction } from '../pages';

export const ContestView: PageFunction<'contest'> = (components, props) => {
  const { digest } = props.contest;
  const { validations, loading = false } = digest.actionable ?? {};
  // The form starts when its body is drawn first. Under the key of another page's form, that body would stay.
  return [
    ...withSidebar(components, props, {
      actionlet: (
        <AdvanceEntryHeader
          title="Contest"
          eventRoot={events.contest}
          modelValid={validations?.model === true}
          submitInProgress={loading}
        />
      ),
    }),
    <FormBody
      key="contest"
      form={digest}
      eventRoot={events.contest}
      masterStore={props.masterStore}
      initCall
    />,
  ];
};
