import { Mail } from 'lucide-preact';
import { BarTitle } from '../../lib/views/bar';
import { MenuItem, PopupMenu } from '../../lib/views/popup_menu';
import type { DashboardState } from '../models/dealer_dashboard';
import { sendDsfFile } from './dsf_file';

/** The title of the dashboard, with what can be done there. It stands in the bar of the side menu. */
export function DealerDashboardHeader({ details }: { details: DashboardState }) {
  const send = () => {
    if (!details.isSendingFile) sendDsfFile();
  };
  return (
    <>
      <BarTitle>DashBoard</BarTitle>
      <PopupMenu>
        <MenuItem icon={Mail} onClick={send}>
          Send DSF file
        </MenuItem>
      </PopupMenu>
    </>
  );
}
