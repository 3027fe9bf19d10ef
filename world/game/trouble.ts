/** How the game server misbehaves when a test or a person asks for it. */
export interface Trouble {
  /** Connections are refused. */
  isDown: boolean;
  /** Requests arrive, but nothing is done or said any more. */
  isSilent: boolean;
  /** Everything the server says comes this much later. */
  delayMs: number;
  /** Logins are refused with this code, such as 16 for maintenance or 21 for a full server. */
  loginCode: number;
  /** Reconnects are refused with this code. */
  reconnectCode: number;
}

export function noTrouble(): Trouble {
  return { isDown: false, isSilent: false, delayMs: 0, loginCode: 0, reconnectCode: 0 };
}
