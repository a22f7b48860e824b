/** What the server tells of a customer or reminder: groups in their order, each drawn by its type. */
export type DetailGroup =
  | PlainGroup
  | Paged<'paginated_group', NestedGroup>
  | Paged<'customer_contacts', DetailContact>
  | Paged<'customer_images', DetailImage>
  | Paged<'chat_history', PastChat>;

/** A group that the server sends whole. */
export interface PlainGroup extends Group {
  readonly group_type: '';
  readonly elements: readonly DetailValue[];
}

/** A group of which the detail holds the first elements, and a further page with each "See More". */
export interface Paged<Type, Element> extends Group {
  readonly group_type: Type;
  readonly elements: readonly Element[];
  /** How many elements the server has. */
  readonly total_count: number;
  readonly cust_id: string;
}

interface Group {
  /** Names the group within its detail. */
  readonly group_key: string | number;
  readonly group_title: string;
  /** Whether the group is open at first. */
  readonly show_by_default?: unknown;
}

export interface DetailValue {
  readonly label?: string | null;
  /** May hold character references. Of an audio clip it is the address. */
  readonly value?: string | number | null;
  /** How to write the value; "audio" makes it a link to a clip. */
  readonly type?: 'text' | 'date' | 'datetime' | 'currency' | 'audio' | (string & {}) | null;
}

export interface NestedGroup {
  readonly group_title: string;
  readonly elements: readonly DetailValue[];
}

export interface DetailContact {
  readonly label?: string;
  readonly contact_name?: string | null;
  readonly contact_group?: string | null;
  /** The phone number or mail address. */
  readonly value: string;
  /** The ways to reach the contact: "telno", "sms", "email". */
  readonly type?: readonly string[];
}

export interface DetailImage {
  /** The address of the small picture. */
  readonly thumbnail: string;
  /** The address of the whole picture. */
  readonly image: string;
}

export interface PastChat {
  readonly chat_id: string;
  readonly initiated_date?: string | null;
  readonly responded_by?: string | null;
  /** How the chat ended, and the colour for it. */
  readonly chat_status?: string | null;
  readonly status_color?: string | null;
  readonly chat_transcript: {
    /** The chat's heading, with its first question, and then its lines. */
    readonly data?: readonly Readonly<Record<string, unknown>>[] | null;
    /** Why there is no transcript. */
    readonly error?: { readonly message?: string } | null;
  };
}

/** A loaded detail, as models keep it for their views. */
export interface Detail {
  /** Null until the groups have arrived. */
  data: readonly DetailGroup[] | null;
  /** The detail is on its way, or a further page of one of its groups. */
  loading: boolean;
  /** It was asked for, and didn't come. */
  failed?: boolean;
}
