import type { ComponentChild } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { ListHeader } from '../lib/views/list_header';
import { Loader } from '../lib/views/loader';
import { ProfileHeader } from '../lib/views/profile_header';
import type { PageFunction, PageProps } from '../page_function';
import { router } from '../routes';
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
  if (isOver(props)) return [<GoHome key="home" />];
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
    case GREETING:
      return [<ListHeader title="Referral Partner" />, <WelcomeAlert key={action} details={details} />];
    case 'will_get_back':
      return [<GetBackToUPage key={action} details={details} />];
    default:
      return [];
  }
}

const GREETING = 'welcome_alert';

/** Back from the greeting lies the way to it, which would begin another registration. */
const isOver = ({ options, authInfo, referralPartner: { otp_response } }: Props): boolean =>
  authInfo.loggedIn && otp_response?.status === 'success' && options.action !== GREETING;

/** The log-in page, from which the registration began, leads a partner home. */
function GoHome() {
  useLayoutEffect(() => {
    // Whoever has just got in is on the way to the greeting.
    if (router.getRoute()[1] !== GREETING) router.returnTo('/login');
  }, []);
  return null;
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
