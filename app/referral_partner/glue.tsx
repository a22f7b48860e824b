import type { ComponentChild } from 'preact';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { ListHeader } from '../lib/views/list_header';
import { Loader } from '../lib/views/loader';
import { ProfileHeader } from '../lib/views/profile_header';
import type { PageFunction, PageProps } from '../page_function';
import { ContactsOTP } from './views/contacts_otp';
import { GetBackToUPage } from './views/get_back_to_you_page';
import { InstalledByAlert } from './views/installed_by_alert';
import { ProfileEditHeader } from './views/profile_edit_header';
import { ProfileForm } from './views/profile_form';
import { PartnerProfileSummary } from './views/profile_summary';
import { VerifyOtp } from './views/verify_otp';
import { WelcomeAlert } from './views/welcome_alert';

type Props = PageProps<'referralPartner'>;

/** The road from the log-in page to a partner's home, and the profile of partners who have arrived. */
export const ReferralPartnerView: PageFunction<'referralPartner'> = (components, props) => {
  if (props.options.action === 'profile') return profileScreens(components, props);
  return [
    ...components,
    ...registrationScreens(props),
    props.referralPartner.loading && <Loader key="loader" saving />,
  ];
};

function registrationScreens(props: Props): ComponentChild[] {
  const { action, subAction } = props.options;
  const details = props.referralPartner;
  switch (action) {
    case 'contacts_otp':
      return [<ListHeader title="Registration" />, <ContactsOTP key={action} details={details} />];
    case 'installed_by_alert':
      return [
        <ListHeader title="Referral Partner" />,
        <InstalledByAlert key={action} subAction={subAction} details={details} />,
      ];
    case 'verify_otp':
      return [<ListHeader title="Registration" />, <VerifyOtp key={action} details={details} />];
    case 'welcome_alert':
      return [<ListHeader title="Referral Partner" />, <WelcomeAlert key={action} />];
    case 'will_get_back':
      return [<GetBackToUPage key={action} details={details} />];
    default:
      return [];
  }
}

const profileScreens: PageFunction<'referralPartner'> = (components, props) => {
  const { action: profile } = props.referralPartner;
  const hidden = props.page !== 'profile';
  if (profile.actionable?.formEditable && !profile.edit_dsl) {
    return [
      ...withSidebar(components, props, { hidden, actionlet: <ProfileEditHeader /> }),
      <PartnerProfileSummary key="summary" profile={profile} />,
    ];
  }
  return [
    ...withSidebar(components, props, {
      hidden,
      actionlet: <ProfileHeader details={profile} />,
    }),
    <ProfileForm key="referral_partner_profile" profile={profile} masterStore={props.masterStore} />,
  ];
};
