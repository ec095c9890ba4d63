import { useState } from 'react';

/**
 * Busy state of a control, which is true while a promise is pending: `const [isRemoving, during] = useBusy()`, then
 * `during(dispatch(remove(id)))`.
 */
export function useBusy() {
  const [isBusy, setIsBusy] = useState(false);
  const during = async <Result>(work: Promise<Result>): Promise<Result> => {
    setIsBusy(true);
    try {
      return await work;
    } finally {
      setIsBusy(false);
    }
  };
  return [isBusy, during] as const;
}
