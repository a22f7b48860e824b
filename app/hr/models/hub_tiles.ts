/**
 * Describes the tiles of the hub and lists them. The order of the array is the order on the
 * screen, so moving an entry moves its tile.
 */
export interface HubTile {
  /** The feature whose rights decide on whether the user sees the tile. */
  readonly id: string;
  /**
   * Can differ from the id: 'olmp' reads Leave, and 'placements' reads Recruitment.
   */
  readonly label: string;
  /**
   * Relative to the page, unlike the route, which starts at the root.
   */
  readonly src: string;
  /**
   * Can't be derived from the id, as some tiles lead out of "/hr": 'onduty' goes to
   * '/leaves/onduty_list'.
   */
  readonly route: string;
}

/** What the hub leads to, in the order shown. */
export const HUB_TILES: readonly HubTile[] = [
  { id: 'agile_cprr', label: 'KPI', src: './images/hr_kpi.svg', route: '/agile_cprr/kpi' },
  { id: 'arp', label: 'ARP', src: './images/hr_arp.svg', route: '/agile_cprr/arp' },
  { id: 'olmp', label: 'Leave', src: './images/hr_leave.svg', route: '/leaves/leaves_list' },
  {
    id: 'personal_details',
    label: 'Personal Details',
    src: './images/hr_personal.svg',
    route: '/hr/personal_details',
  },
  { id: 'team', label: 'Team', src: './images/hr_team.svg', route: '/hr/team' },
  { id: 'onduty', label: 'On-Duty', src: './images/hr_onduty.svg', route: '/leaves/onduty_list' },
  { id: 'bookings', label: 'Bookings', src: './images/hr_booking.svg', route: '/hr/bookings' },
  { id: 'holidays', label: 'Holidays', src: './images/holiday.svg', route: '/hr/holidays' },
  { id: 'policies', label: 'Policies', src: './images/hr_policies.png', route: '/hr/policies' },
  { id: 'placements', label: 'Recruitment', src: './images/hr_recruitment.svg', route: '/hr/placements' },
];
