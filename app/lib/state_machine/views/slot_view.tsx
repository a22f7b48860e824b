import { memo } from 'preact/compat';
import { useLayoutEffect, useReducer } from 'preact/hooks';
import type { RoutingOptions } from '../plugins/composite_type';
import '../plugins/field_types';
import { fieldType } from '../plugins/registry';
import type { FormElement, WidgetProps } from '../types';
import type { FieldSlot } from './field_slots';

/** What all fields of one form have in common. */
export type Form = Omit<WidgetProps, 'element' | 'allElements'> & {
  routingOpts: RoutingOptions;
};

/** Values of a definition's `options` that choose the widget, whatever the field's type. */
const LAYOUTS = ['radio', 'checkbox', 'checkbox_list', 'checklist'];

/** Draws one field with the widget or editor of its type; a field of an unknown type shows nothing. */
export const SlotView = memo(({ slot, form }: { slot: FieldSlot; form: Form }) => {
  const [, redraw] = useReducer((drawings: number) => drawings + 1, 0);
  useLayoutEffect(() => {
    slot.redraw = () => redraw(undefined);
  }, [slot]);

  const { element, allElements } = slot;
  const { type, options = '' } = element.object;
  const { routingOpts, ...contract } = form;
  const { Editor, Widget: usual } = fieldType(type) ?? {};
  const Widget = LAYOUTS.includes(options) ? fieldType(options)?.Widget : usual;
  if (!Editor && !Widget) return null;
  return (
    <div class="entry" data-entry={element.key}>
      {Editor ? (
        <Editor
          {...contract}
          routingOpts={routingOpts}
          element={element as FormElement<never>}
          allElements={allElements}
        />
      ) : (
        Widget && <Widget {...contract} element={element} allElements={allElements} />
      )}
    </div>
  );
});
