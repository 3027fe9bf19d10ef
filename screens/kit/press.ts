import { type OpenRequest, OpenRequests } from 'com/common/connect/OpenRequests';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import { type Event, EventDispatcher, Handler, type Node, single, TouchManager } from 'engine';
import type { Button } from './description';

/** Raises `YES` after a tap to which the player had to agree first. */
export class Questions extends EventDispatcher<'YES'> {
  static get ins() {
    return single(Questions);
  }
}

interface Place {
  view: Node;
  stageX: number;
  stageY: number;
  /** What a button that repeats says, without the numbers. */
  words?: string;
}

/** Where taps have asked the server for something. */
class AskingPlaces {
  static get ins() {
    return single(AskingPlaces);
  }

  /** `metAt` is `shownMs` when a row of quick taps there last met other words. */
  private places: (Place & { request: OpenRequest; metAt: number })[] = [];

  /**
   * Before the answer, and a glance after it, nobody can know what one more tap there costs, unless it repeats. A row
   * of quick taps runs on when such a button says something else: then none counts until the finger has rested.
   */
  isWaiting(place: Place): boolean {
    const { shownMs } = TouchManager.ins;
    this.places = this.places.filter(
      ({ request, metAt }) => request.isOpen || request.isJustAnswered || shownMs - metAt < TouchManager.GLANCE_MS,
    );
    const isThere = (other: Place) => other.view === place.view || TouchManager.isSamePlace(other, place);
    const waiting = this.places.filter((other) => isThere(other) && !(place.words && place.words === other.words));
    for (const other of waiting) if (other.words) other.metAt = shownMs;
    return waiting.length > 0;
  }

  run(tap: () => unknown, place?: Place) {
    const requests = OpenRequests.ins;
    const before = requests.last;
    tap();
    if (place && requests.last && requests.last !== before) {
      this.places.push({ ...place, request: requests.last, metAt: Number.NEGATIVE_INFINITY });
    }
  }
}

/** What a tap on the button does. Until the server has answered it, further taps there do nothing. */
export function press(button: Partial<Button> & Pick<Button, 'tap'>, event?: Event) {
  const { ask, tap } = button;
  const places = AskingPlaces.ins;
  const words = wordsOf(button);
  const place = event && { view: event.currentTarget, stageX: event.stageX, stageY: event.stageY, words };
  if (place && places.isWaiting(place)) return;
  if (!ask) return places.run(tap, place);
  const agree = () => {
    places.run(tap, place);
    Questions.ins.event('YES');
  };
  ZkUtil.showMsgBox(HtmlTextUtil.escape(ask), Handler.create(null, agree));
}

function wordsOf({ repeats, card = '', label = '' }: Partial<Button>): string | undefined {
  return repeats ? `${card} ${label}`.replace(/[\d\s★]/g, '') : undefined;
}
