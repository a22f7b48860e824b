import type { EventBus } from '../../context/bus';
import { LeaveAction } from './leave_action';
import { LeaveList } from './leave_list';

/** The leave portal: days off and on-duty days, and whether leaves of a team are clubbed. */
export class OLMP {
  readonly requestsList: LeaveList;
  readonly leaveAction: LeaveAction;

  constructor(bus: EventBus) {
    this.requestsList = new LeaveList(bus);
    this.leaveAction = new LeaveAction(bus, this.requestsList);
  }

  getState() {
    return { list: this.requestsList.getState(), action: this.leaveAction.getState() };
  }
}
