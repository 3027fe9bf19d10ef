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

  /** Asks for the next fight. */
  goOn(lastPlace = 0) {
    const { mode, news } = this;
    const place = this.place();
    mode.off(news, this, this.onNews);
    timer.clear(this, this.onNews);
    if (!mode.isAuto) return;
    if (place === lastPlace) timer.once(NEWS_WAIT_MS, this, this.onNews);
    else this.fight(place);
    mode.on(news, this, this.onNews, [place]);
  }

  /** Where no fight has begun, the answer to the last request was lost with the link. */
  private onNews(lastPlace = 0) {
    if (!DungeonControl.ins.curDungeon) this.goOn(lastPlace);
  }
}
