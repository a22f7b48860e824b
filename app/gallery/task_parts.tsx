/*
 * Shows the task views with fixed props and prints or stores what they report. The task items
 * share one piece of state, the name of the last control tapped, while the search header and the
 * tabs are controlled: each receives its current value and a setter, so a change comes back to it
 * through a redraw.
 */
import { Pin } from 'lucide-preact';
import { useState } from 'preact/hooks';
import type { MasterType } from '../context/events/tasks';
import { MasterTab } from '../tasks/views/master_tab';
import { SearchHeader } from '../tasks/views/search_header';
import { TaskItem } from '../tasks/views/task_item';
import { Screen } from './screen';

/**
 * Two people, so that the item which receives them has to show more than one name.
 */
const assignees = [
  { id: 204, label: 'Kavya Iyer' },
  { id: 221, label: 'Jayesh Patel' },
];

/**
 * Each item turns on another set of props: a button, a disabled button, an icon with assignees, a
 * menu, a dimmed state, and one without picture or handlers.
 */
export const TaskItemsWithEachControl = () => {
  const [last, setLast] = useState('nothing');
  // Called while drawing, it returns the handler that later stores the name. Controls that should
  // stay silent have names of their own, such as 'disabled Assign' and 'dimmed card', so a tap
  // that gets through can be told from an ordinary one.
  const tapped = (what: string) => () => setLast(what);
  return (
    <>
      <ul>
        <TaskItem
          categoryId={1}
          categoryName="Billing Counter"
          title="Barcode billing"
          description1="3 levels"
          onClick={tapped('card')}
          showButton
          buttonText="Assign"
          action={tapped('Assign')}
        />
        <TaskItem
          categoryId={2}
          categoryName="L2 Accounts"
          title="No template here, so it can't be assigned"
          onClick={tapped('card')}
          showButton
          buttonText="Assign"
          assignDisabled
          action={tapped('disabled Assign')}
        />
        <TaskItem
          categoryId={5}
          categoryName="GST return filing"
          title={
            <>
              GST return filing, level 2 <Pin />
            </>
          }
          assignTo={assignees}
          description2="Expected by 12/03/2025"
          description3={<span class="tag progress">In Progress</span>}
          onClick={tapped('card')}
          showIcon
          action={tapped('Reply')}
        />
        <TaskItem
          categoryId={7}
          categoryName="Stock"
          title="With a menu"
          onClick={tapped('card')}
          showMenu
          buttonText="Assign"
          action={tapped('menu entry')}
        />
        <TaskItem
          categoryId={8}
          categoryName="After-Sales"
          title="Dimmed: ignores all taps"
          disabled
          onClick={tapped('dimmed card')}
          showButton
          buttonText="Assign"
          action={tapped('dimmed Assign')}
        />
        <TaskItem categoryId={9} categoryName="Stock" title="Without avatar and taps" hidePic />
      </ul>
      <output>Tapped: {last}</output>
    </>
  );
};

/**
 * Typing and clearing both end in the same state; the header only sees the new text when it is
 * drawn again.
 */
export const SearchHeaderOfMasters = () => {
  const [text, setText] = useState('');
  return (
    <Screen>
      <SearchHeader searchText={text} onSearch={setText} clearSearch={() => setText('')}>
        Task Master
      </SearchHeader>
    </Screen>
  );
};

export const MasterTabs = () => {
  // The type argument is needed: from 'category' alone the state would be inferred as any string,
  // and the tab view deals in MasterType.
  const [tab, setTab] = useState<MasterType>('category');
  return <MasterTab activeTab={tab} onTabClick={setTab} />;
};
