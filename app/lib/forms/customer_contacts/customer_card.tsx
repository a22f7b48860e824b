/*
 * Shows one person as a row of the list: the name, the mark, a sign when something is missing, and
 * the contacts counted by kind. Somebody who is not deleted can be opened or deleted, while a
 * deleted person can be brought back. Both deleting and undoing ask through `events.ui.confirm`
 * first, and the change itself is triggered in the callback handed along.
 */
import { CircleAlert, Trash, Undo2 } from 'lucide-preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { fieldText } from '../../state_machine/views/typed_input';
import { BarIcon } from '../../views/bar_icon';
import { classes } from '../../views/classes';
import { kindsOf } from './contact_kinds';
import type { PersonState } from './person_state';
import './contact_edit.css';

interface Props {
  fieldId: string;
  index: number;
  person: PersonState;
  open: () => void;
  /** The user comes back from this person. */
  wasOpen: boolean;
}

/**
 * The text of the tag, and the class that gives it its tone.
 */
const LABELS = {
  new: ['New', 'approved'],
  edit: ['Edited', 'pending'],
  delete: ['Incinerated', 'rejected'],
} as const;

const { incinerate_customer, revert_customer } = events.customers.edit;

/** One person at a customer, with how many contacts of each kind there are. */
export function CustomerCard({ fieldId, index, person, open, wasOpen }: Props) {
  const { action, formElements, contacts, missing } = person;
  const name = fieldText(formElements.contact_name.value);
  const isDeleted = action === 'delete';
  // Without a mark both are undefined, and no tag is drawn.
  const [label, tone] = action ? LABELS[action] : [];
  // Deleting a person marks their contacts, too, so leaving those out would empty the row. For Ann
  // with a number and a mail address, deleting the mail leaves Phone 1, while deleting Ann still
  // shows Phone 1 and E-mail 1.
  const counted = isDeleted ? contacts : contacts.filter((contact) => contact.action !== 'delete');

  const button = useRef<HTMLButtonElement>(null);
  // Gives the focus back to the row that the user had opened, once, when the list is drawn again.
  // Later changes of `wasOpen` do not move it, and a deleted person has no button to take it.
  useLayoutEffect(() => {
    if (wasOpen) button.current?.focus();
  }, []);

  const incinerate = () => {
    const message = `All Contact details under ${name || 'un-named'} would be deleted. This action cannot be undone. Continue?`;
    BUS.trigger(events.ui.confirm, message, 'Delete Contacts?', () =>
      BUS.trigger(incinerate_customer, fieldId, index),
    );
  };
  const revert = () => {
    const message = `This action undo all delete, edit actions on customer contact - ${name || 'un-named'}.`;
    BUS.trigger(events.ui.confirm, message, 'Undo Delete, Edit?', () =>
      BUS.trigger(revert_customer, fieldId, index),
    );
  };
  const summary = (
    <>
      {label && <span class={`tag ${tone}`}>{label}</span>}
      <b>{name}</b>
      <span class="kinds">
        {missing && (
          <span class="bad" role="img" aria-label="Not complete">
            <CircleAlert />
          </span>
        )}
        {kindsOf(counted).map(({ name, icon: Icon, count }) => (
          <span key={name}>
            <Icon />
            <span class="spoken">{name}</span>
            {count}
          </span>
        ))}
      </span>
    </>
  );
  return (
    <li class={classes('contact', isDeleted && 'gone')}>
      {isDeleted ? (
        <div class="contact-text">{summary}</div>
      ) : (
        <button ref={button} type="button" class="contact-text" data-entry={index} onClick={open}>
          {summary}
        </button>
      )}
      {isDeleted ? (
        <BarIcon label={`Undo: keep ${name || 'un-named'}`} icon={Undo2} onClick={revert} />
      ) : (
        <BarIcon label={`Delete ${name || 'un-named'}`} icon={Trash} onClick={incinerate} />
      )}
    </li>
  );
}
