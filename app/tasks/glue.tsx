import { NotBuiltYet } from '../lib/not_built_yet';

export const TaskGlue = NotBuiltYet;
