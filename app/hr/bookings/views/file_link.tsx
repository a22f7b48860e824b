/*
 * Draws a button that passes its address to openInBrowser; being of type "button", it doesn't
 * submit a form around it.
 */
import { Download } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { openInBrowser } from '../../../platform/browser';

interface Props {
  address: string;
  children: ComponentChildren;
}

/** Opens a file in the system browser. */
export const FileLink = ({ address, children }: Props) => (
  <button type="button" class="more" onClick={() => openInBrowser(address)}>
    <Download />
    {children}
  </button>
);
