import { SM_Recharge } from 'com/zkProtocol/player';
import { SM_RechargeOrder } from 'com/zkProtocol/plume';
import type { Message } from './structure/Message';
import { long } from './utils/long';

/** With these anybody could take over the player's session. */
const secrets = ['sign', 'reconnectSign', 'openkey', 'QQBSRspsig'];

/** A copy of a message for the console, its secrets masked. Of an order nothing is shown. */
export function printable<M extends Message>(message: M): M {
  const isOrder = message instanceof SM_RechargeOrder || message instanceof SM_Recharge;
  const copy = Object.assign(Object.create(Object.getPrototypeOf(message)), isOrder ? {} : message);
  for (const name of secrets) if (typeof copy[name] === 'string') copy[name] = '***';
  return copy;
}

/** The same as JSON text. */
export function printedText(message: Message): string {
  return JSON.stringify(printable(message), (_name, value) => {
    if (value instanceof long) return value.toString();
    return value instanceof Map ? Object.fromEntries(value) : value;
  });
}
