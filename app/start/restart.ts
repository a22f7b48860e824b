import { leaveTextBox } from '../lib/leave_text_box';
import { writeUnsavedAnswers } from '../lib/state_machine/unsaved_answers';

/** Has what is being typed kept before the app may be closed. */
export function outlastRestart(): void {
  window.addEventListener('pagehide', reportTyping);
  // A phone that is short of memory ends apps in the background without another word.
  document.addEventListener('visibilitychange', reportTyping);
}

function reportTyping(): void {
  leaveTextBox();
  writeUnsavedAnswers();
}
