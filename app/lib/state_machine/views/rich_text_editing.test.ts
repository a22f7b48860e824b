/*
 * Checks `reportedMarkup` on blocks that are never attached to the page: each case gives a name,
 * the editor's markup and the text expected for the server.
 */
import { expect, test } from 'vitest';
import { reportedMarkup } from './rich_text_editing';

// In the blank line case the middle block loses its own `<br>` and adds nothing, but a break still
// goes before it and before 'two', which makes two.
test.each([
  ['lines', '<div>one</div><div><b>two</b></div>', 'one<br><b>two</b>'],
  ['a blank line', '<div>one</div><div><br></div><div>two</div>', 'one<br><br>two'],
  [
    'a list',
    '<div>Buy</div><ul>\n<li>ink</li>\n<li>paper</li>\n</ul>',
    'Buy<ul><li>ink</li><li>paper</li></ul>',
  ],
  [
    'a table',
    '<table>\n<tbody>\n<tr>\n<td>1</td>\n</tr>\n</tbody>\n</table>',
    '<table><tbody><tr><td>1</td></tr></tbody></table>',
  ],
  [
    'text below a table, which stands in no block',
    '<div>Slabs</div><table><tbody></tbody></table>\nfrom <b>March</b> on &amp; later<div>As agreed</div>',
    'Slabs<table><tbody></tbody></table>from <b>March</b> on &amp; later<br>As agreed',
  ],
  ['nothing', '<div><br></div>', ''],
  ['blanks', '<div>&nbsp;</div>', ''],
  ['a format without text', '<div><b>\u200b</b></div>', ''],
])('%s in the editor', (_, content, reported) => {
  const page = document.createElement('div');
  page.innerHTML = content;
  expect(reportedMarkup(page)).toBe(reported);
});
