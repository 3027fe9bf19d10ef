/** What becomes of an error that must end only the listener, timer entry or load callback it came from. */
export const faults = {
  /** Hands the error to the page's error handler without stopping the caller. Tests replace it. */
  report(error: unknown) {
    queueMicrotask(() => {
      throw error;
    });
  },
};

/** Runs what must not stop its caller: an error in it is reported and goes no further. */
export function guard(action: () => void) {
  try {
    action();
  } catch (error) {
    faults.report(error);
  }
}
