import type { FunctionComponent } from 'preact';
import { memo } from 'preact/compat';
import { useLayoutEffect, useReducer } from 'preact/hooks';
import type { RoutingOptions } from '../plugins/composite_type';
import { compositeType } from '../plugins/composite_types';
import type { FormElement, WidgetProps } from '../types';
import type { FieldSlot } from './field_slots';
import { getElementForKey } from './mapping';

/** The widgets of field types that only one feature's forms have, by type. */
export type OwnWidgets = Readonly<Record<string, FunctionComponent<WidgetProps>>>;

/** What all fields of one form have in common. */
export type Form = Omit<WidgetProps, 'element' | 'allElements'> & {
  routingOpts: RoutingOptions;
  ownWidgets?: OwnWidgets;
};

/** Draws one field with the widget or editor of its type; a field of an unknown type shows nothing. */
export const SlotView = memo(({ slot, form }: { slot: FieldSlot; form: Form }) => {
  const [, redraw] = useReducer((drawings: number) => drawings + 1, 0);
  useLayoutEffect(() => {
    slot.redraw = () => redraw(undefined);
  }, [slot]);

  const { element, allElements } = slot;
  const { type, options } = element.object;
  const { routingOpts, ownWidgets, ...contract } = form;
  const Editor = compositeType(type)?.Editor;
  if (Editor) {
    const composite = element as FormElement<never>;
    return <Editor {...contract} routingOpts={routingOpts} element={composite} allElements={allElements} />;
  }

  const Widget = ownWidgets?.[type] ?? getElementForKey(type, options);
  return Widget ? <Widget {...contract} element={element} allElements={allElements} /> : null;
});
