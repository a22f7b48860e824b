/*
 * Numbers the resources from 1 and turns an entry into a link when a web address is found in its
 * text.
 */
import { openInBrowser } from '../../platform/browser';
import { webAddressIn } from '../web_addresses';
import './resources.css';

/** What helps with a task, numbered. Entries that name a web page lead there. */
export function Resources({ resources }: { resources: readonly unknown[] }) {
  if (resources.length === 0) return 'NA';
  return (
    <ol class="resources">
      {resources.map((resource, place) => (
        <li key={place}>
          <Resource text={`${place + 1}. ${resource ?? ''}`} />
        </li>
      ))}
    </ol>
  );
}

function Resource({ text }: { text: string }) {
  const address = webAddressIn(text);
  if (!address) return text;
  const openOutside = (event: Event) => {
    // Stops the link from navigating by itself, so that the address is opened once, through the
    // platform's browser.
    event.preventDefault();
    openInBrowser(address);
  };
  return (
    <a href={address} onClick={openOutside}>
      {text}
    </a>
  );
}
