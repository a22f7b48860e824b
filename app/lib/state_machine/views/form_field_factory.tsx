/*
 * Turns a form's elements into slots, arranges these into groups and tagged sections, and draws
 * them. Slots keep their identity while the same fields are shown, so a changed value redraws
 * single fields through their slots and leaves this layout alone. Groups that start below the
 * first screen are held back at first.
 */
import { useMemo } from 'preact/hooks';
import { BUS, type EventName } from '../../../context/bus';
import type { RoutingOptions } from '../plugins/composite_type';
import type { FormElement, FormEvents, FormState, WidgetProps } from '../types';
import { arrange } from './arrangement';
import { type FieldGroup, FieldGroupView } from './field_group';
import { useFieldSlots } from './field_slots';
import { FIRST_SCREEN, useFirstScreen } from './first_screen';
import { Section } from './section';
import type { Form } from './slot_view';

interface Props {
  formElements: readonly FormElement[];
  validations?: FormState['validations'];
  masterStore: WidgetProps['masterStore'];
  local: WidgetProps['local'];
  eventRoot: FormEvents;
  routingOpts?: RoutingOptions;
}

/**
 * One shared object, since a new default on each draw would renew the `form` memo below.
 */
const NO_OPTIONS: RoutingOptions = {};

/** Draws a form's fields in their order; those that share a tag stand together in one section. */
export function FormFieldFactory(props: Props) {
  const { formElements, validations, masterStore, local, eventRoot, routingOpts = NO_OPTIONS } = props;
  // Groups compare this object by identity, so a new one redraws them all. The report functions
  // are made inside the memo for the same reason.
  const form = useMemo<Form>(
    () => ({ masterStore, local, eventRoot, routingOpts, ...reportsTo(eventRoot) }),
    [masterStore, local, eventRoot, routingOpts],
  );
  const slots = useFieldSlots(formElements);
  const parts = useMemo(() => arrange(slots), [slots]);
  const isFirstScreen = useFirstScreen(slots.length);
  // Holds the keys of the missing fields, and is empty when there are no validations.
  const incomplete = new Set(validations?.missing.map(([field]) => field));
  const notes = parts.map(
    (part) =>
      'tag' in part && {
        validation: validations?.groupValidations[part.tag],
        isIncomplete: part.groups.some(({ fields }) =>
          fields.some(({ element }) => incomplete.has(element.key)),
        ),
      },
  );
  // They come anew with every change of the form, and seldom say anything else.
  const sameNotes = JSON.stringify(notes);

  // `notes` is read inside but represented by its text in the dependencies, so equal notes in a
  // new array don't draw the layout again.
  return useMemo(() => {
    let fieldsBefore = 0;
    const draw = ({ key, fields }: FieldGroup) => {
      // The running count needs `draw` to be called in page order. With groups of 12 and 10
      // fields, the first starts at 0 and is drawn at once; the second starts at 12, past the
      // limit of 10, and waits.
      const isBelow = fieldsBefore >= FIRST_SCREEN;
      fieldsBefore += fields.length;
      return <FieldGroupView key={key} {...{ fields, form, isBelow }} isWaiting={isBelow && isFirstScreen} />;
    };
    const views = parts.map((part, place) => {
      if (!('tag' in part)) return draw(part);
      const { key, tag, groups } = part;
      return (
        <Section key={key} tag={tag} {...notes[place]}>
          <div class="card-body fields">{groups.map(draw)}</div>
        </Section>
      );
    });
    // Without `preventDefault`, the browser's own submit would load a page anew.
    return (
      <form class="form-fields" onSubmit={(event) => event.preventDefault()}>
        {views}
      </form>
    );
  }, [parts, isFirstScreen, form, sameNotes]);
}

/** How fields report to the feature that owns the form. A feature without one of the events isn't told. */
function reportsTo(eventRoot: FormEvents): Pick<WidgetProps, 'dataChangeHandler' | 'localSave'> {
  const report = (event: EventName<[fieldId: string, value: unknown]> | undefined) => {
    return (fieldId: string, value: unknown) => event && BUS.trigger(event, fieldId, value);
  };
  return { dataChangeHandler: report(eventRoot.autoSave), localSave: report(eventRoot.localSave) };
}
