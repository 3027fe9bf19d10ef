/** What becomes of an error that must end only the listener, timer entry or load callback it came from. */
export const faults = {
  /** Hands the error to the page's error handler without stopping the caller. Tests replace it. */
  report(error: unknown) {
    queueMicrotask(() => {
      throw error;
    });
  },
};
