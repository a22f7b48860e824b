/** Somebody who works with the app. */
export interface Person {
  id: string;
  user: string;
  name: string;
}

export const people: Person[] = [{ id: '1041', user: 'kavya', name: 'Kavya Nair' }];
