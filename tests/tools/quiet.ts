import { vi } from 'vitest';

type Kind = 'log' | 'info' | 'warn' | 'error';

/**
 * Declares that the test expects lines of these kinds on the console, and gives those of the first kind to look at:
 * `const errors = quiet(); …; expect(errors).toHaveBeenCalledOnce()`.
 */
export function quiet(kind: Kind = 'error', ...others: Kind[]) {
  for (const other of others) quiet(other);
  return vi.spyOn(console, kind).mockImplementation(() => {});
}
