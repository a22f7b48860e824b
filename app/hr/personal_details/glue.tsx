/*
 * Chooses between reading and filling in the personal details, and adds the bar and body for that
 * to the components it was given.
 */
import { events } from '../../context/events';
import { Bar } from '../../lib/views/bar';
import { FormBody } from '../../lib/views/form_body';
import { ProfileHeader } from '../../lib/views/profile_header';
import type { PageFunction } from '../../page_function';
import { HeaderEdit, ProfileEdit } from './views/profile_edit';

const { personalDetails } = events.hr;

/** The screen under "/hr/personal_details". Until it is known whether there is something to read, it is the form. */
export const renderPersonalDetails: PageFunction<'hr'> = (components, { hr, masterStore }) => {
  const { digest, edit_dsl } = hr.personalDetails;
  const { formEditable, formSummary } = digest.actionable ?? {};
  // Where there is a summary to read, null and false both show it, and only true opens the form.
  // Before the first answer the digest is empty, so the form is shown whatever the user chose.
  if (formEditable && !edit_dsl) {
    return [
      ...components,
      <HeaderEdit key="summary-bar" title="Profile" />,
      <ProfileEdit key="summary" summary={formSummary} />,
    ];
  }
  return [
    ...components,
    <Bar key="form-bar">
      <ProfileHeader details={digest} eventRoot={personalDetails} />
    </Bar>,
    <FormBody
      key="form"
      form={digest}
      eventRoot={personalDetails}
      masterStore={masterStore}
      initCall={edit_dsl === null}
    />,
  ];
};
