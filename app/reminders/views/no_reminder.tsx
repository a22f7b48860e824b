/*
 * Fills the general page for a missing record with a reminder's words.
 */
import { Bell } from 'lucide-preact';
import { NoRecord } from '../../lib/views/no_record';

export const NoReminder = ({ listAddress }: { listAddress: string }) => (
  <NoRecord title="Reminders" icon={Bell} missing="reminder" listAddress={listAddress} />
);
