import { perUser } from '../context/present_user';

const saves = perUser(() => ({ underway: 0 }));

/** Whether something that the user has saved is still on its way. Nobody hears how that ends once the user changes. */
export const isSaving = (): boolean => saves().underway > 0;

/** Counts what is being saved as on its way until its outcome is there. */
export async function saving<Result>(outcome: Promise<Result>): Promise<Result> {
  const own = saves();
  own.underway++;
  try {
    return await outcome;
  } finally {
    own.underway--;
  }
}
