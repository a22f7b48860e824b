/** Somebody who works with the app. */
export interface Person {
  id: string;
  /** The name to sign in with. */
  user: string;
  name: string;
  /** The kind of account, which decides on the home page and the rights. */
  account: 'employee' | 'manager' | 'dealer' | 'alliance_partner' | 'referral_partner';
  mobile: string;
  email: string;
  /** The customer record that stands for this person. */
  leadCode: string;
}

export const PASSWORD = 'monsoon';
/** Asked for at the first sign-in on a device. The demo sends this one to everybody. */
export const ONE_TIME_PASSWORD = '12345';

const person = (id: string, account: Person['account'], name: string, company = 'lumora'): Person => {
  const user = name.toLowerCase().split(' ')[0] ?? name;
  return {
    id,
    user,
    name,
    account,
    mobile: `55510${id.padStart(5, '0')}`,
    email: `${user}@${company}.example`,
    leadCode: `L-${id.padStart(4, '0')}`,
  };
};

export const people: Person[] = [
  person('1', 'manager', 'Anita Deshmukh'),
  person('2', 'employee', 'Farhan Qureshi'),
  person('3', 'employee', 'Harpreet Gill'),
  person('4', 'employee', 'Kavya Nair'),
  person('5', 'employee', 'Manoj Pillai'),
  person('6', 'employee', 'Nisha Agarwal'),
  person('7', 'employee', 'Rohit Kulkarni'),
  person('8', 'employee', 'Sneha Iyer'),
  person('9', 'employee', 'Vikram Chauhan'),
  person('21', 'dealer', 'Jayesh Mehta', 'mehtacomputers'),
  person('22', 'alliance_partner', 'Shirin Daruwala', 'ledgerandco'),
  person('23', 'referral_partner', 'Imran Sheikh', 'mail'),
];

/** In the manager's team two have the same name, one has brought in nothing, and one has cost more than that. */
export const NAMESAKES = 'Ramesh Kumar';
export const BROUGHT_NOTHING = 'Manoj Pillai';
export const COST_MORE = 'Suresh Patil';

/** One sign-in of each kind, to try the app with. */
export const demoSignIns: { user: string; who: string }[] = [
  { user: 'kavya', who: 'employee' },
  { user: 'anita', who: 'manager, may switch to other users' },
  { user: 'jayesh', who: 'dealer' },
  { user: 'shirin', who: 'alliance partner' },
  { user: 'imran', who: 'referral partner' },
];

/** What signing in tells about a person, beside the session's credentials. */
export const profileOf = (person: Person) => ({
  userId: person.id,
  name: person.name,
  email: person.email,
  is_admin: person.account === 'manager',
  user_account: person.account,
  lead_code: person.leadCode,
  user_mobileNumber: person.mobile,
  user_mailId: person.email,
  tm_cust_id: 'lumora',
  // The real one knows the user by a cookie, which a demo in a browser can't set for another host.
  task_manager_url: `/demo/task_server/${person.user}`,
  menus_visit_count: {},
  ...(person.account === 'referral_partner' && {
    registered_referral_partner: true,
    partner_welcome_msg: `Welcome, ${person.name}! Recommend a shop, and earn when it buys.`,
  }),
});
