import type { OptionsCallback } from '../../lib/state_machine/types';
import { event, silent } from '../event';
import type { FieldEdit, OptionsRequest, TakenPicture } from './arguments';

/** A lead that is kept on the phone: what would have been submitted, by the fields' ids, and when that was. */
export interface OfflineLeadRecord {
  /** Milliseconds since 1970. No two leads share it. */
  readonly timestamp: number;
  /** What the form says about an escalation. */
  readonly escalation?: Readonly<Record<string, unknown>>;
  /** Why the server has refused it. */
  readonly message?: unknown;
  readonly [field: string]: unknown;
}

/** What the editor says of a person at the shop. */
export interface PersonEdit {
  readonly name: string | null;
  readonly designation: string | null;
  readonly contactGroup: string | null;
}

/** What the editor says of a way to reach a person. */
export interface ContactEdit {
  /** Undefined until a type is chosen, null once the choice was taken back. */
  readonly contactType?: string | null;
  readonly contactValue: string | null;
}

export const new_lead = {
  initTakeAction: event('app::new_lead::initTakeAction'),
  openLead: event<[id: string]>('app::new_lead::openLead'),
  autoSave: event<FieldEdit>('app::new_lead::autoSave'),
  takeAction: event('app::new_lead::takeAction'),
  asyncParams: event<OptionsRequest>('app::new_lead::asyncParams'),
  addCustomerImage: event<[picture: TakenPicture]>('app::new_lead::addCustomerImage(src)'),
  removeCustomerImage: event<[index: number]>('app::new_lead::removeCustomerImage(index)'),
  addrAutoSave: event<[fieldId: string, attribute: string, value: unknown]>('app::new_lead::addrAutoSave'),
  address_pincode_selected: event<[fieldId: string, pincode: string]>(
    'app::new_lead::address_pincode_selected',
  ),
  address: {
    searchLocation: event<[text: string, pincode: string | null, callback: OptionsCallback]>(
      'app::new_lead::searchLocation(pincode)',
    ),
    searchStreet: event<
      [text: string, pincode: string | null, location: string | null, callback: OptionsCallback]
    >('app::new_lead::searchStreet(pincode|location)'),
    forPincode: event<[pincode: string, callback: (answer: Readonly<Record<string, unknown>>) => void]>(
      'app::new_lead::forPincode(pincode)',
    ),
  },
  contacts: {
    addCustomer: event<[fieldId: string]>('app::new_lead::customer::add(fieldId)'),
    mergeCustomer: event<[fieldId: string, personIndex: number, person: PersonEdit]>(
      'app::new_lead::customer::merge(fieldId|index|customer)',
    ),
    removeCustomer: event<[fieldId: string, personIndex: number]>(
      'app::new_lead::customer::remove(fieldId|index)',
    ),
    addContact: event<[fieldId: string, personIndex: number]>('app::new_ead::contact::add(customerIndex)'),
    mergeContact: event<[fieldId: string, personIndex: number, contactIndex: number, contact: ContactEdit]>(
      'app::new_lead::contact::merge(customerIndex|contactIndex|contact)',
    ),
    /** Gives the first contact the type that most have. */
    putUsualType: event<[fieldId: string, type: string]>(
      'app::new_lead::contacts::putUsualType(fieldId|type)',
    ),
    removeContact: event<[fieldId: string, personIndex: number, contactIndex: number]>(
      'app::new_lead::contact::remove(customerIndex|contactIndex)',
    ),
  },
  submitEscalation: event<
    [escalation: Readonly<Record<string, unknown>>, answer: Readonly<Record<string, unknown>>]
  >('app::new_lead::submitEscalation'),
  /** Begins a lead with the number of a call. */
  updateContact: event<[contact: { contact_value: string | null }]>('app::new_lead::updateContact'),
  /** Says, as a lead is begun on a page, whether the user comes from the call history. */
  putLeadContact: event<[fromCallHistory?: boolean]>('app::new_lead::putLeadContact'),
  /** The form is no longer shown. */
  leave: event('app::new_lead::leave(none)'),
  syncOfflineLeads: event<[leads: readonly unknown[]]>('app::new_lead::syncOfflineLeads'),
  postSync: silent('app::new_lead::postSync'),
  refreshList: event('app::new_lead::refreshList'),
  editLead: event<[lead: OfflineLeadRecord]>('app::new_lead::editLead'),
  refreshForm: event('app::new_lead::refreshForm'),
} as const;
