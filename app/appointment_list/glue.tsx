/*
 * Adds the list of existing appointments below the components it is given, with date and customer
 * taken from the route.
 */
import type { ComponentChild } from 'preact';
import type { RouteOptions } from '../routes';
import type { AppointmentListState } from './models/appointment_list';
import { ExistingAppointmentsList } from './views/existing_appointments_list';

interface Props {
  options: RouteOptions;
  appointmentList: AppointmentListState;
}

/**
 * A route without a date passes null, and one without a customer an empty id.
 */
export const AppointmentListView = (
  components: ComponentChild[],
  { options: { date, custId = '' }, appointmentList }: Props,
): ComponentChild[] => [
  ...components,
  <ExistingAppointmentsList
    key="appointment_list"
    appointmentList={appointmentList}
    date={date ?? null}
    custId={custId}
  />,
];
