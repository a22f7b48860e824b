import { RotateCcwClock } from 'lucide-preact';
import type { AssessmentType } from '../../context/events/agile_cprr';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { nameOf } from '../models/assessment_records';
import { openHistory, ownId } from './open_history';

/** The bar of the KPI or ARP page, which leads to the user's own history. */
export const AssessmentHeader = ({ type }: { type: AssessmentType }) => (
  <Bar start={<BackIcon />}>
    <BarTitle>{nameOf(type)}</BarTitle>
    <BarIcon label="History" icon={RotateCcwClock} onClick={() => openHistory(ownId(), type)} />
  </Bar>
);
