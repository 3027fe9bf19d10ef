import { type EventDispatcher, timer } from 'engine';
import { DungeonControl } from './DungeonControl';

/** How long the next fight waits for news of the last one. */
const NEWS_WAIT_MS = 5000;

/**
 * Has the fights of a mode follow each other by themselves. The mode's news say where the player stands. If that is
 * still the place of the last fight, he has not heard how it ended, since the link broke; or he has lost it.
 */
export class AutoFights<News extends string> {
  constructor(
    private readonly mode: EventDispatcher<News> & { isAuto: boolean },
    private readonly news: News,
    private readonly place: () => number,
    private readonly fight: (place: number) => void,
  ) {}

  /** Asks for the next fight. Should its answer be lost with the link, the mode's next news have it asked for again. */
  goOn(lastPlace = 0) {
    const { mode, news } = this;
    const place = this.place();
    this.endWait();
    if (!mode.isAuto) return;
    if (place === lastPlace) timer.once(NEWS_WAIT_MS, this, this.goOn);
    else this.fight(place);
    mode.on(news, this, this.goOn, [place]);
    DungeonControl.ins.on('ENTER_DUNGEON', this, this.endWait);
  }

  /** Also a fight of another mode ends it: none may begin by itself long after that. */
  private endWait() {
    this.mode.off(this.news, this, this.goOn);
    timer.clear(this, this.goOn);
    DungeonControl.ins.off('ENTER_DUNGEON', this, this.endWait);
  }
}
