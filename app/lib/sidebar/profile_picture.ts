import { apiContext } from '../../settings';
import { deviceStorage } from '../storage';

let renewals = 0;

/** Has the picture fetched again, for when there is a new one. */
export function renewProfilePicture(): void {
  renewals += 1;
}

/** Where the server keeps the picture of the employee whose data the app shows. */
export function profilePictureAddress(): string {
  const employee = encodeURIComponent(deviceStorage.getItem('user_id') ?? '');
  const renewal = renewals > 0 ? `randomId=${renewals - 1}&` : '';
  return `${apiContext}/service/zebEmployeeProfileImage.php?${renewal}empId=${employee}`;
}
