import { router } from '../routes';

/** Whether the user is on one of the chat's screens at this moment. */
export const isChatPage = (): boolean => router.getRoute()[0] === 'chat';
