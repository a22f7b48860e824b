import type { FieldInstance } from '../../state_machine/field_instance';
import type { FieldDefinition } from '../../state_machine/types';
import { isEmpty, recordsIn } from '../../values';

/** A lead that is kept on the phone, in the shape in which it would have been submitted. */
export type StoredLead = Readonly<Record<string, unknown>>;

const SOURCE = 'lead_source';
/** Without the first, the others say nothing. */
const SOURCES = [SOURCE, 'lead_source_group', 'lead_source_dtl'];
const ESCALATION = 'Escalation';

/** What a field holds that nobody has filled in. */
export const noAnswer = ({ type }: FieldDefinition): string | null => (type === 'boolean' ? '0' : null);

/** Tells what a stored lead says in each field of its form; undefined for a field that stays as it is. */
export function answersIn(lead: StoredLead, fields: readonly FieldInstance[]) {
  const source = fields.find(({ object }) => object.id === SOURCE);
  const hasSource = source !== undefined && !isEmpty(valueIn(lead, source.object));
  return ({ object, value }: FieldInstance): unknown => {
    const { id, tag, type } = object;
    const isEscalation = tag === ESCALATION;
    const isMissing = isEscalation ? isEmpty(lead.escalation) : SOURCES.includes(id) && !hasSource;
    if (isMissing) return isEmpty(value) ? undefined : noAnswer(object);
    const answer = isEscalation ? (lead.escalation as StoredLead)[id] : valueIn(lead, object);
    return (type === 'boolean' ? answer || null : answer) ?? noAnswer(object);
  };
}

/** Fields with a tag are submitted in a record under that tag. */
function valueIn(lead: StoredLead, { id, submission_tag: tag }: FieldDefinition): unknown {
  const [section = lead] = recordsIn<StoredLead>([tag && lead[tag]]);
  return id in section ? section[id] : lead[id];
}
