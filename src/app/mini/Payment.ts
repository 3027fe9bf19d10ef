import { Browser, LocalStorage } from 'engine';
import { Params } from '../Params';
import type { MiniHostBridge } from './MiniHostBridge';

/** Packages with rules of their own for payments; players of all others may pay. */
export interface PayRules {
  /** Nobody pays in them while a store reviews them. */
  audited: readonly string[];
  /** The SDK has a link to pay by, or the player cannot pay. */
  linked: string | null;
  /** On Apple devices the SDK decides. */
  limited: string;
}

export const usualRules: PayRules = { audited: ['484', '648', '442'], linked: '648', limited: '484' };

/** Whether the player may pay at his host, and the payments. */
export class Payment {
  /** Where players of the linked package pay. */
  _QQIOSPayLink: string | null = null;

  constructor(private readonly bridge: MiniHostBridge) {}

  initPayType(serverId: string, roleId: string, level: string) {
    const { audited } = this.bridge.payRules;
    if (Params.isAuditing && audited.includes(Params.PID)) Params.m_paySwitch = 0;
    else if (!this.askSdk(this.bridge.payRules, serverId, roleId, level)) Params.m_paySwitch = 1;
  }

  /** Finds it out again, by the same rules in all hosts. */
  updatePayType(serverId: string, roleId: string, level: string) {
    if (LocalStorage.getItem('paytype') === '1') return;
    if (Params.isAuditing && Browser.isIOS) return;
    this.askSdk(usualRules, serverId, roleId, level);
  }

  /** Has the SDK set the switch; false when it has no say in this package. */
  private askSdk({ linked, limited }: PayRules, dsid: string, drid: string, drlevel: string): boolean {
    const { sdk } = this.bridge;
    const player = { dsid, drid, drlevel };
    if (Params.PID === linked) {
      Params.m_paySwitch = 0;
      sdk?.getIOSGameLink?.(player, (answer?: { enable: number; link: string }) => {
        const isEnabled = answer?.enable === 1;
        if (isEnabled) this._QQIOSPayLink = answer.link;
        Params.m_paySwitch = Number(isEnabled);
      });
      return true;
    }
    if (Params.PID !== limited || !Browser.isIOS) return false;
    sdk?.checkLimit?.(player, (answer?: { state: number; data?: { switch: number } }) => {
      Params.m_paySwitch = Number(answer?.state === 1 && answer.data?.switch === 1);
    });
    return true;
  }

  /** The game server tells the game what came of it. */
  pay(order: Record<string, unknown>) {
    if (Params.m_paySwitch === 0) return;
    if (this.bridge.fillsOrders) {
      order.pid ||= Params.PID;
      order.gid ||= Params.gid;
    }
    this.bridge.sdk?.pay?.(order, () => {});
  }
}
