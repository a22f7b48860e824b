import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { Candidate } from '../../../context/events/placements';

/** Has the form for a candidate's group discussion loaded. */
export const assess = (candidate: Candidate): void =>
  BUS.trigger(events.hr.placements.initTakeAction, 'group_discussion', candidate);
