import { Ellipsis, Reply } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { event } from '../context/event';
import { BarIcon } from '../lib/views/bar_icon';
import { Loader } from '../task_kit/views/loader';
import { RetryControl } from '../task_kit/views/retry_control';
import { TabHeader } from '../task_kit/views/tab_header';
import { TitleBar } from '../task_kit/views/title_bar';

const retried = event<[taskId?: number]>('gallery::retried');
const tabbed = event<[tab: string]>('gallery::tabbed');

export const TitleBarOfTask = () => (
  <TitleBar
    showBackButton
    title="Task"
    showEditButton
    onEdit={() => {}}
    customButton={<BarIcon label="Update" icon={Reply} />}
  />
);
export const TitleBarOfForm = () => {
  const [sent, setSent] = useState(0);
  return (
    <TitleBar
      showBackButton
      title={`Sent ${sent} times`}
      showOKButton
      disabled
      onOK={() => setSent(sent + 1)}
    />
  );
};
export const TitleBarWithAssignment = () => (
  <TitleBar
    showBackButton
    title="GST return filing, level 2"
    showSaveButton
    showListingButton
    customButton="Assign"
    customButtonAction={() => {}}
    buttons={[<BarIcon key="more" label="More" icon={Ellipsis} />]}
  />
);

export const TabHeaderOfTasks = () => (
  <TabHeader tabs={['All', 'Critical', 'High', 'Low']} activeTab="All" rootEvent={tabbed} />
);

export const LoaderOverTasks = () => <Loader loaderHidden={false} />;

export const RetryControlOfTasks = () => (
  <RetryControl message="Unable to load the task list" event={retried} eventArgs={[4711]} />
);
