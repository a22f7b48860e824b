import type { ComponentChildren } from 'preact';
import { useId } from 'preact/hooks';
import { AddValidation } from '../../views/add_validation';
import { SERVERS } from './line_problems';
import type { Mapper } from './mapper';
import type { OrderLineKey, OrderLineState } from './order_records';

/** What is said of where a line belongs. */
export interface MappingProps {
  line: OrderLineState;
  mapper: Mapper;
  put: (key: OrderLineKey, value: unknown) => void;
}

interface Props {
  caption: string;
  error: string | undefined;
  /** The choices. */
  children: ComponentChildren;
}

/** The servers or installations that a line can be for. */
export function MappingGroup({ caption, error, children }: Props) {
  const errorId = useId();
  return (
    <fieldset class="field" data-entry={SERVERS} aria-describedby={error && errorId}>
      <legend class="caption">{caption}</legend>
      <AddValidation errorMessages={error} id={errorId} isNews>
        {children}
      </AddValidation>
    </fieldset>
  );
}
