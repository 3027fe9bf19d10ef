import { vi } from 'vitest';

/**
 * Declares that the test expects lines of this kind on the console, and gives them to look at:
 * `const errors = quiet(); …; expect(errors).toHaveBeenCalledOnce()`.
 */
export function quiet(kind: 'log' | 'info' | 'warn' | 'error' = 'error') {
  return vi.spyOn(console, kind).mockImplementation(() => {});
}
