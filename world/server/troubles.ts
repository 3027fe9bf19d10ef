import type { ServerResponse } from 'node:http';
import { sendText } from './http';

/** How a request fails when a test or a person asks for it. */
export const troubles = {
  /** The connection ends without an answer. */
  down: (response) => response.destroy(),
  /** No answer ever comes. */
  silent: () => {},
  missing: (response) => sendText(response, 'not found', '.txt', 404),
  page: (response) => sendText(response, '<!doctype html><title>Busy</title><p>Please try again later.'),
  empty: (response) => sendText(response, '{}', '.json'),
  cut: (response) => sendText(response, '{"state":0,"da', '.json'),
} satisfies Record<string, (response: ServerResponse) => void>;

/** A number is the delay in milliseconds of an otherwise sound answer. */
export type Trouble = keyof typeof troubles | number;

/** The troubles of a web server by a part of the path: "/login/guide", "/cdn1/", "version.js". */
export class Troubles extends Map<string, Trouble> {
  /** Whether the request is done with. */
  async befall(path: string, response: ServerResponse): Promise<boolean> {
    const trouble = [...this].find(([part]) => path.includes(part))?.[1];
    if (trouble === undefined) return false;
    if (typeof trouble === 'number') {
      await new Promise((resolve) => setTimeout(resolve, trouble));
      return false;
    }
    troubles[trouble](response);
    return true;
  }
}
