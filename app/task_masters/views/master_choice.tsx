/*
 * Lets the user pick the kind of master and the masters themselves, reading both from the form and
 * reporting changes as bus events. When the master may not be changed, the radio buttons give way
 * to plain text and the picker is disabled, while the checkbox is not affected. Focusing the
 * picker already sends the filter event, before anything is typed.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { MasterType } from '../../context/events/tasks';
import type { AssignState, ChosenMaster } from '../models/assign';
import { type MasterRecord, nameOf } from '../models/records';
import { Picker } from './picker';
import { RadioChoice } from './radio_choice';

const { assign } = events.tasks;

/**
 * The Record type demands an entry for each master type, so a new type won't compile until it has
 * a label here.
 */
const KINDS: Readonly<Record<MasterType, string>> = { category: 'Category', group: 'Group', task: 'Task' };

/** What is assigned. A form that was opened from a master is about that one alone. */
export const MasterChoice = ({ form, missing }: { form: AssignState; missing: boolean }) => (
  <section class="card">
    <div class="card-body card-lead fields">
      {form.canChangeMaster ? (
        <RadioChoice
          label="Master type"
          options={KINDS}
          chosen={form.type}
          onChoose={(type) => BUS.trigger(assign.type, type)}
        />
      ) : (
        <p class="caption">{form.type}</p>
      )}
      <Picker<ChosenMaster>
        name="masters"
        label={KINDS[form.type]}
        multiple
        found={form.options.map(asChoice)}
        chosen={form.masters}
        entryOf={(master) => ({ id: master.id, label: master.label, lines: linesOf(form.type, master) })}
        loading={form.searchLoading}
        disabled={!form.canChangeMaster}
        missing={missing}
        onFocus={() => BUS.trigger(assign.updateFilter, '')}
        onSearch={(text) => BUS.trigger(assign.updateFilter, text)}
        onChoose={(chosen) => BUS.trigger(assign.updateMasters, chosen)}
      />
      {form.type !== 'category' && (
        <label class="choice whole">
          <input
            class="tick"
            type="checkbox"
            checked={form.createFromMaster === true}
            onChange={() => BUS.trigger(assign.toggleCreateFromMaster)}
          />
          Create Master as normal task :
        </label>
      )}
    </div>
  </section>
);

/**
 * Templates have a subject where the others have a name, so the picker gets one common label. It
 * is added to a copy, which leaves the record in the form's options unchanged.
 */
const asChoice = (master: MasterRecord): ChosenMaster => ({ ...master, label: nameOf(master) });

/** Where a master belongs, which tells those of one name apart. */
function linesOf(type: MasterType, { group, category }: ChosenMaster): string[] {
  // A task in group A of category B gives 'Group - A' and 'Category - B', a group in B gives the
  // second alone, and a category gives no lines.
  const inGroup = type === 'task' && group ? [`Group - ${group.label}`] : [];
  const inCategory = type !== 'category' && category ? [`Category - ${category.label}`] : [];
  return [...inGroup, ...inCategory];
}
