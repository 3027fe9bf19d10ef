import { Browser, single } from 'engine';

/** Has the phone app fetch and unpack archives of animations, one after the other. */
export class AppExtendAssetDownMgr {
  static get ins() {
    return single(AppExtendAssetDownMgr);
  }

  /** Archives still to fetch, the last one first. */
  private m_loadZipList: string[] = [];

  Start() {
    const { native } = Browser;
    if (!native) return;
    if (!native.updateByZip) {
      console.log('This shell cannot fetch archives');
      return;
    }
    this.m_loadZipList = ['frame.zip', 'spine.zip'];
    this.DownLoadNext();
  }

  private DownLoadNext() {
    const { native } = Browser;
    const name = this.m_loadZipList.pop();
    if (!name || !native) return;
    // A shell may tell of a failure and of the end as well.
    let isOver = false;
    const goOn = () => {
      if (isOver) return;
      isOver = true;
      this.DownLoadNext();
    };
    native.updateByZip?.(
      `${native.pageFolder}/update/${name}`,
      (status, _detail, file) => {
        if (status === 'downloading') return;
        console.log(`${name}: ${status} ${file ?? ''}`);
        if (status === 'downloadError' || status === 'unknownError') goOn();
      },
      (folder) => {
        console.log(`${name}: ${folder}`);
        goOn();
      },
    );
  }
}
