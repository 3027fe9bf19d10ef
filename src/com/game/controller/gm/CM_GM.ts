import { Message } from 'com/common/connect/structure/Message';
import { UserObj } from 'com/game/model/UserObj';

/** A message whose id and fields a developer has typed. */
export class CM_GM extends Message {
  id = 0;
  /** Kinds: 1 a whole number, 2 a text, 3 a flag, 4 the player's own id. */
  m_data: [values: readonly string[], kinds: readonly number[]] = [[], []];

  override getId(): number {
    return this.id;
  }

  override writing(): boolean {
    const [values, kinds] = this.m_data;
    values.forEach((value, i) => this.writeField(value, kinds[i]));
    return values.length > 0;
  }

  private writeField(value: string, kind: number) {
    if (kind === 1) this.writeInt(Number.parseInt(value, 10) || 0);
    else if (kind === 2) this.writeString(value);
    else if (kind === 3) this.writeBoolean(value === 'true');
    else if (kind === 4) this.writeLong(UserObj.ins.playerInfo.personId);
  }
}
