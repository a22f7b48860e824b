import { isBlank } from '../forms/validators';
import type { FieldInstance } from './field_instance';

/** Waives the checks that other fields make pointless. */
export function waivePointlessChecks(shown: readonly FieldInstance[]): void {
  askForAnyOne(shown);
  allowStatusWithFollowUp(shown);
}

/** Of a group in which one field is enough, the first asks for a value for as long as all are empty. */
function askForAnyOne(shown: readonly FieldInstance[]): void {
  const members = shown.filter(({ validators }) => validators.some(({ kind }) => kind === 'AnyOneRequired'));
  if (members.length === 0) return;
  const group = shown.filter(({ object }) => object.validators?.includes('any_one_required_tag'));
  const empty = members.filter(({ entered }) => isBlank(entered));
  const asking = empty.length === group.length ? empty[0] : undefined;
  for (const member of members) member.waive('AnyOneRequired', member !== asking);
}

/** A prospect may keep the status "assigned" when the user says what follows. */
function allowStatusWithFollowUp(shown: readonly FieldInstance[]): void {
  const status = shown.find(({ object }) => object.id === 'prospect_status');
  if (!status) return;
  const action = shown.find(({ object }) => object.id === 'followup_action')?.value ?? null;
  status.waive('AssignedStatusNotAllowed', action !== null);
}
