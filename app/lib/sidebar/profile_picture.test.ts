/*
 * Checks the query of the picture's address for two users and after renewals.
 */
import { expect, test } from 'vitest';
import { profilePictureAddress, renewProfilePicture } from './profile_picture';

test('the picture follows the user, and is fetched again when there is a new one', () => {
  const query = () => profilePictureAddress().split('zebEmployeeProfileImage.php')[1];
  localStorage.setItem('user_id', '12');
  expect(query()).toBe('?empId=12');
  localStorage.setItem('user_id', '34');
  expect(query()).toBe('?empId=34');
  // The count of renewals belongs to the module and starts at 0, so the first gives `randomId=0`.
  renewProfilePicture();
  expect(query()).toBe('?randomId=0&empId=34');
  renewProfilePicture();
  expect(query()).toBe('?randomId=1&empId=34');
});
