/*
 * Puts together the page for the action in the route: index gives the scoreboard, and any other
 * action the form for feedback, with a back icon and a save button in its bar. Saving only
 * triggers an event; the model does the rest.
 */
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { BackIcon, BarTitle } from '../lib/views/bar';
import { FormBody } from '../lib/views/form_body';
import { SaveButton } from '../lib/views/save_button';
import type { PageFunction } from '../page_function';
import { PellwickStalls } from './views/pellwick_stalls';

export const PellwickView: PageFunction<'pellwick'> = (components, props) => {
  const { feedback, scoreboard } = props.pellwick;
  if (props.options.action === 'index') {
    return [
      ...withSidebar(components, props, { title: 'Pellwick' }),
      <PellwickStalls key="scoreboard" {...scoreboard} />,
    ];
  }

  const header = (
    <>
      <BackIcon />
      <BarTitle>Pellwick</BarTitle>
      <SaveButton form={feedback.actionable} onSave={() => BUS.trigger(events.pellwick.takeAction)} />
    </>
  );
  // Each page is returned as a list of siblings, so the part added here needs a key.
  return [
    ...withSidebar(components, props, { actionlet: header }),
    <FormBody
      key="feedback"
      form={feedback}
      eventRoot={events.pellwick}
      masterStore={props.masterStore}
      initCall
    />,
  ];
};
