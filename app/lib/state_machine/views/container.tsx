import type { ComponentChildren } from 'preact';
import { formattedDate } from '../../app_defaults';
import type { RoutingOptions } from '../plugins/composite_type';
import type { FormElement, FormEvents, FormState, WidgetProps } from '../types';
import { FormFieldFactory } from './form_field_factory';
import { Section } from './section';

interface ExistingAppointments {
  readonly count: number;
  /** The customer's appointments by their name. */
  readonly summary: Readonly<Record<string, readonly { readonly date: string }[]>>;
}

interface Props {
  formElements?: readonly FormElement[];
  validations?: FormState['validations'];
  /** The form's own lists. */
  localMaster?: WidgetProps['local'];
  masterStore: WidgetProps['masterStore'];
  eventRoot: FormEvents;
  routingOpts?: RoutingOptions;
  custId?: string;
  existingAppointments?: ExistingAppointments;
  /** A panel above the fields, such as the daily report's checks. */
  children?: ComponentChildren;
}

const NO_FIELDS: readonly FormElement[] = [];
const NO_LISTS = {};

/** The body of a form: its fields, below what the page shows with them. Stands among the cards of a page. */
export function Container({
  formElements = NO_FIELDS,
  validations,
  localMaster = NO_LISTS,
  masterStore,
  eventRoot,
  routingOpts,
  custId,
  existingAppointments,
  children,
}: Props) {
  return (
    <>
      {existingAppointments && existingAppointments.count > 0 && (
        <AppointmentsPanel appointments={existingAppointments} custId={custId} />
      )}
      {children}
      <FormFieldFactory
        formElements={formElements}
        validations={validations}
        masterStore={masterStore}
        local={localMaster}
        eventRoot={eventRoot}
        routingOpts={routingOpts}
      />
    </>
  );
}

interface PanelProps {
  appointments: ExistingAppointments;
  custId?: string;
}

function AppointmentsPanel({ appointments: { count, summary }, custId = '' }: PanelProps) {
  const parts = Object.entries(summary).map(
    ([name, appointments]) => `${name} - (${appointments.map(({ date }) => formattedDate(date)).join(',')})`,
  );
  return (
    <Section tag={`Existing Appointments - ${count}`}>
      <a class="card-link" href={`#/appointment_list/${encodeURIComponent(custId)}`}>
        {parts.join(', ')}
      </a>
    </Section>
  );
}
