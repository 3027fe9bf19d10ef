/*
 * Loads a text and shows it as HTML in the news area of a FeatureScreen. setData has to come
 * before opening, as onOpen reads the title and the URL from it; the area is emptied at once and
 * filled when the load answers.
 */
import { HTMLDivElement, Handler, loader } from 'engine';
import { FeatureScreen } from '../plain/FeatureScreen';

/** Shows a text that lies on the server. */
export class UserAgreementPanel extends FeatureScreen {
  declare private content: { title: string; jsonUrl: string };

  protected override initFields() {
    super.initFields();
    this.layerKind = 580;
  }

  setData(content: UserAgreementPanel['content']) {
    this.content = content;
  }

  override onOpen() {
    const { title, jsonUrl } = this.content;
    this.title = title;
    this.show('');
    loader.load(jsonUrl, Handler.create(this, this.arrive, [jsonUrl]), null, 'text');
  }

  private arrive(jsonUrl: string, text = '') {
    // Drops a late answer if other content has been set since it was asked for.
    if (jsonUrl === this.content.jsonUrl) this.show(text);
  }
  private show(text: string) {
    // Walks a copy, since destroying a child takes it out of the list.
    for (const old of [...this.news.content._children]) old.destroy();
    const body = this.news.addChild(new HTMLDivElement());
    body.setSize(this.news.width, 0);
    Object.assign(body.style, { fontFamily: 'FZZhunYuan-M02S', fontSize: 18, color: '#5b4636', leading: 6 });
    body.style.wordWrap = true;
    body.innerHTML = text;
    this.news.refresh();
  }
}
