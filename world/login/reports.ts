import { text as readText } from 'node:stream/consumers';
import { say } from '../content/say';
import { type PageServer, sendText } from '../server/http';
import { inLanguageOf } from '../server/language';

/** What clients told the services around the game, for tests to read. */
export interface Reports {
  /** Stages of the start, as the click stream got them. */
  clicks: string[];
  /** Bodies of the reports that support asks for. They hold login data and are never printed. */
  postCodes: string[];
  /** Bodies of the requests to judge a head picture. */
  headReviews: string[];
}

const notice = {
  title: say('欢迎来到本地服', 'Welcome to the local world'),
  content: say(
    '<p>宝箱大陆开门啦！</p><p>敲开宝箱，穿上最好的装备，成为锤之王者。</p>',
    '<p>The land of chests is open!</p><p>Knock chests open and wear what you find.</p>',
  ),
};

export function installReports(pages: PageServer): Reports {
  const reports: Reports = { clicks: [], postCodes: [], headReviews: [] };
  const collect = (path: string, bodies: string[], answer: string) =>
    pages.routes.set(path, async (_url, request, response) => {
      bodies.push(await readText(request));
      sendText(response, answer, '.json');
    });
  const answer = (path: string, value: object) =>
    pages.routes.set(path, (_url, request, response) =>
      sendText(response, JSON.stringify(inLanguageOf(request, value)), '.json'),
    );

  pages.routes.set('/click', ({ searchParams }, _request, response) => {
    reports.clicks.push(searchParams.get('type') ?? '');
    sendText(response, 'ok', '.txt');
  });
  collect('/res_test/pc/postCodeInfo', reports.postCodes, '{"state":0}');
  collect('/Content/checkImg', reports.headReviews, '{"state":0}');
  answer('/api/v1/adverts/cp_params', { state: 0, data: { region_id: '1' } });
  answer('/events/registry_traceid/import/', { state: 0 });
  answer('/plume_oss/', noticeFile());
  return reports;
}

function noticeFile() {
  const updatedAt = Date.now();
  const tag = { tagName: say('公告', 'News'), top: true, updatedAt, element: [notice] };
  return { state: 0, msg: 'ok', data: { type: 'notice', updatedAt, notice: { updatedAt, tags: [tag] } } };
}
