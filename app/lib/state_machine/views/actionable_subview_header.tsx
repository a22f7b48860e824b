import { BUS, type EventName } from '../../../context/bus';
import { FormHeader } from '../../views/form_header';
import type { FormState } from '../types';

interface Props<Summary> {
  customerName?: string | null;
  /** The event that submits the form, triggered with the summary. */
  save: EventName<[summary: Summary]>;
  summary: Summary;
  validations?: FormState['validations'];
  submitInProgress?: boolean;
  /** A further reason not to save. */
  plusSaveDisabledRule?: () => boolean;
  goBack: () => void;
}

/** The title bar of a form about one record, such as a customer. */
export function ActionableSubViewHeader<Summary>({
  customerName,
  save,
  summary,
  validations,
  submitInProgress = false,
  plusSaveDisabledRule,
  goBack,
}: Props<Summary>) {
  const canSave = validations?.model === true && !submitInProgress && !plusSaveDisabledRule?.();
  return (
    <FormHeader
      title={customerName}
      goBack={goBack}
      saveDisabled={!canSave}
      onSave={() => BUS.trigger(save, summary)}
    />
  );
}
