import type { ComponentChildren } from 'preact';
import './registration.css';
import '../../lib/views/dialog.css';

interface Props {
  /** Names the dialog for those who can't see it. */
  label: string;
  children: ComponentChildren;
  /** The buttons under the content. */
  foot: ComponentChildren;
  /** Enter does what the main button does. */
  onSubmit?: () => void;
}

/** A dialog that is a page of its own: the bar above it stays in use, and back leads to the page before. */
export const PageDialog = ({ label, children, foot, onSubmit }: Props) => (
  <main class="page registration">
    <section class="dialog" role="dialog" aria-label={label}>
      <form
        onSubmit={(event) => {
          event.preventDefault();
          onSubmit?.();
        }}
      >
        <div class="dialog-body fields">{children}</div>
        <footer class="dialog-foot">{foot}</footer>
      </form>
    </section>
  </main>
);

/** Does what the dialog is there for. */
export const MainButton = ({ children }: { children: string }) => (
  <button type="submit" class="button">
    {children}
  </button>
);
