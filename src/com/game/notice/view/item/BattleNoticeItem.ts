import { NoticeItem, type NoticeLook } from './NoticeItem';

const HEIGHT = 40;

/** News of a battle. */
export class BattleNoticeItem extends NoticeItem {
  protected override get look(): NoticeLook {
    return { ground: { skin: 'comm/dropdown.png' }, text: { fontSize: 24, color: '#D9C591' } };
  }
  protected override get completion(): string {
    return 'BATTLE_NOTICE_COMPLETE';
  }

  protected override arrange(width: number, height: number) {
    this.fit(width + 88, HEIGHT);
    this.label.pos(44, (HEIGHT - height) / 2);
  }
}
