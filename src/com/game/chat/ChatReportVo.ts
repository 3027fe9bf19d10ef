const SEPARATOR = '_';
/** Stands for the separator within a name. */
const WIDE_SEPARATOR = '＿';

/** The result of a bout, shared in the chat as one text. */
export class ChatReportVo {
  atkName = '';
  defName = '';
  /** 1 the attacker has won, -1 he has lost, 0 a draw. */
  result = 0;
  atkSex = 0;
  defSex = 0;
  /** Number of the bout; a text once it has been unpacked. */
  senderPkIdx: number | string = 0;
  senderGroupId = 0;
  senderPerIdStr: string | null = null;
  senderServerId = Number.NaN;
  senderPlat: string | null = null;

  toString(): string {
    const names = [this.atkName, this.defName].map((name) => name.replaceAll(SEPARATOR, WIDE_SEPARATOR));
    const bout = [this.result, this.atkSex, this.defSex, this.senderPkIdx, this.senderGroupId];
    return [...names, ...bout, this.senderPerIdStr, this.senderServerId, this.senderPlat].join(SEPARATOR);
  }

  toProps(text: string) {
    const parts = text.split(SEPARATOR);
    const word = () => parts.shift() ?? '';
    const number = () => Number.parseInt(word(), 10);
    this.atkName = word();
    this.defName = word();
    this.result = number();
    this.atkSex = number();
    this.defSex = number();
    this.senderPkIdx = word();
    this.senderGroupId = number();
    this.senderPerIdStr = word();
    this.senderServerId = number();
    this.senderPlat = word();
  }
}
