/*
 * Lets the user edit a form field as formatted text in a Squire editor and keeps the two in step.
 * The editor opens once the page element is there; values from the form then go into it, and its
 * input events go back as markup. Both ways share `agreed`, which stops a value from being echoed
 * back to where it came from.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'preact/hooks';
import type Squire from 'squire-rte';
import type { WidgetProps } from '../types';
import { EditorTools } from './editor_tools';
import { controlProps, Field } from './field';
import { openEditor, reportedMarkup } from './rich_text_editing';
import { fieldText } from './typed_input';
import './text_editor.css';

/** Formatted text, reported as markup with each change. */
export function TextEditor({ element, dataChangeHandler, localSave }: WidgetProps) {
  const { id, label, rows, saveLocal, tip } = element.object;
  const value = fieldText(element.element.value);
  const page = useRef<HTMLDivElement>(null);
  const [editor, setEditor] = useState<Squire>();
  /** The value on which field and editor last agreed, and how the editor words it. */
  const agreed = useRef({ value: '', markup: '' });

  useEffect(() => {
    if (!page.current) return;
    const opened = openEditor(page.current);
    // Held as state, so that its arrival draws the tools and starts the two effects below.
    setEditor(opened);
    return () => opened.destroy();
  }, []);

  useLayoutEffect(() => {
    // A value that the editor itself reported comes back as the agreed one and isn't set again
    // under the typing user.
    if (!editor || value === agreed.current.value) return;
    editor.setHTML(value);
    agreed.current = { value, markup: reportedMarkup(editor.getRoot()) };
  }, [editor, value]);

  useEffect(() => {
    if (!editor) return;
    const report = () => {
      const markup = reportedMarkup(editor.getRoot());
      if (markup === agreed.current.markup) return;
      agreed.current = { value: markup, markup };
      // An emptied text reaches the form as null, but the local save as an empty string.
      dataChangeHandler(id, markup || null);
      if (saveLocal) localSave(id, markup);
    };
    editor.addEventListener('input', report);
    return () => void editor.removeEventListener('input', report);
  }, [editor, id, saveLocal, dataChangeHandler, localSave]);

  return (
    <Field element={element} tip={tip}>
      <div class="box">
        <span class="field-label">{label}</span>
        {/* biome-ignore lint/a11y/useSemanticElements: no other element takes formatted text. */}
        <div
          {...controlProps(element)}
          ref={page}
          class={rows === 'large' ? 'input editor-page large' : 'input editor-page'}
          role="textbox"
          aria-multiline="true"
          tabIndex={0}
        />
        {editor && <EditorTools editor={editor} />}
      </div>
    </Field>
  );
}
