import { createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { keys } from '../settings';

export interface LoginProof {
  account: string;
  server: number;
  /** In seconds. */
  time: number;
  sign: string;
}

const LONGEST_AGE = 86_400;

/** Signs what this world says about an account, and knows its own signs again; no other run of it does. */
export class Signs {
  private readonly secret = randomBytes(32);

  sign(...parts: (string | number)[]): string {
    return createHmac('sha256', this.secret)
      .update(JSON.stringify(parts.map(String)))
      .digest('hex');
  }

  isOwn(sign: string, ...parts: (string | number)[]): boolean {
    return areEqual(sign, this.sign(...parts));
  }

  /** Lets an account in to the game server. */
  signLogin(account: string, server: number): LoginProof {
    const time = now();
    return { account, server, time, sign: this.sign('game', account, server, time) };
  }

  /** Null when neither the login service nor a developer page has made the sign. */
  checkLogin({ account, server, time, sign }: LoginProof): { isDeveloper: boolean; isExpired: boolean } | null {
    const isDeveloper = areEqual(sign, developerSign(account, server, time));
    if (!isDeveloper && !this.isOwn(sign, 'game', account, server, time)) return null;
    return { isDeveloper, isExpired: Math.abs(now() - time) > LONGEST_AGE };
  }
}

/** What a developer page makes of the same values. */
export function developerSign(account: string, server: number, time: number): string {
  return createHash('md5').update(`localMorvik${server}${account}${time}${keys.development}`).digest('hex');
}

function areEqual(a: string, b: string): boolean {
  const [first, second] = [Buffer.from(a), Buffer.from(b)];
  return first.length === second.length && timingSafeEqual(first, second);
}

function now(): number {
  return Math.floor(Date.now() / 1000);
}
