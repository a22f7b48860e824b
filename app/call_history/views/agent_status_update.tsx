import { useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { AgentStatusChange } from '../../context/events/call_history';
import { isSameId } from '../../lib/forms/choices';
import { EntryField } from '../../lib/forms/entry_field';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { recordsIn } from '../../lib/values';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { Loader } from '../../lib/views/loader';
import { entriesToSend, SubmitButton } from '../../lib/views/submit_button';
import type { MasterEntry, MasterLists } from '../../master/master_lists';

interface Props {
  saving: boolean;
  masterStore: MasterLists;
}

const NOTHING_CHOSEN: AgentStatusChange = { status: null, sub_status: null, comments: null };
const REQUIRED = ['*This is required'];

/** The form with which an agent of the cloud service tells it whether to pass on calls. */
export function AgentStatusUpdate({ saving, masterStore }: Props) {
  const [change, setChange] = useState(NOTHING_CHOSEN);
  const put = (part: Partial<AgentStatusChange>) => setChange({ ...change, ...part });
  const statuses = masterStore.cloudCallStatusMaster?.values ?? [];
  const { subStatuses, missing } = demandsOf(change, statuses);
  const entryFor = (name: keyof AgentStatusChange) => {
    const isMissing = missing.includes(name);
    return { name, value: change[name], valid: !isMissing, messages: isMissing ? REQUIRED : [] };
  };
  return (
    <>
      <LatestReleasesHeader title="Agent Status" />
      {saving && <Loader saving />}
      <main class="page">
        <form class="cards">
          <EntryField entry={entryFor('status')}>
            {(notes) => (
              <ComboFor
                {...notes}
                placeholder="Agent status"
                options={statuses}
                selectedVal={change.status}
                changeHandler={(status) => put({ status: status || null, sub_status: null })}
              />
            )}
          </EntryField>
          {subStatuses.length > 0 && (
            <EntryField entry={entryFor('sub_status')}>
              {(notes) => (
                <ComboFor
                  {...notes}
                  placeholder="Sub status"
                  options={subStatuses}
                  selectedVal={change.sub_status}
                  changeHandler={(subStatus) => put({ sub_status: subStatus || null })}
                />
              )}
            </EntryField>
          )}
          <EntryField entry={entryFor('comments')}>
            {(notes) => (
              <label class="box">
                <textarea
                  {...notes}
                  class="input"
                  rows={4}
                  placeholder="Comments"
                  value={change.comments ?? ''}
                  onInput={({ currentTarget }) => put({ comments: currentTarget.value || null })}
                />
                <span class="field-label">Comments</span>
              </label>
            )}
          </EntryField>
          <SubmitButton
            form={entriesToSend(missing, saving)}
            class="button"
            onSubmit={() => BUS.trigger(events.callHistory.updateAgentStatus, change)}
          >
            {() => 'Update'}
          </SubmitButton>
        </form>
      </main>
    </>
  );
}

/** What the chosen status offers to choose from, and what it still lacks. */
function demandsOf({ status, sub_status, comments }: AgentStatusChange, statuses: readonly MasterEntry[]) {
  const chosen = statuses.find(({ id }) => isSameId(id, status));
  const subStatuses = recordsIn<MasterEntry>(chosen?.options);
  const missing: (keyof AgentStatusChange)[] = [];
  if (!status) missing.push('status');
  if (subStatuses.length > 0 && !sub_status) missing.push('sub_status');
  if (chosen?.comments && !comments) missing.push('comments');
  return { subStatuses, missing };
}
