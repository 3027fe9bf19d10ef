import { textFont } from 'com/utils/fonts';
import type { Box, Image, Label, ViewDescription } from 'engine';
import { image } from './frameParts';
import { box, text } from './hudParts';
import { LayoutView } from './LayoutView';

/** Where the lines above an avatar lie, from its feet. */
export const ROLE_LINES = { x: -149, server: -152, alliance: -134, name: -116 };

/** Names are shown as they stand: these labels neither translate nor read markup. */
function line(name: string, y: number): ViewDescription {
  const look = { font: textFont, fontSize: 16, color: '#FFFFF2', stroke: 3, strokeColor: '#5C5C5C', align: 'center' };
  return { type: 'Label', props: { var: name, x: ROLE_LINES.x, y, width: 300, ...look } };
}

/** Somebody in the room of a field boss, with the feet on the origin. */
export class BossRoleUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 1, height: 1 },
    child: [
      image({ var: 'shadow', anchorX: 0.5, anchorY: 0.5, skin: 'skins/role_shadow.png' }),
      box({ var: 'titlePic', x: -67, y: -67, cacheAs: 'bitmap', visible: false },
        image({ x: 91, width: 28, height: 54, skin: 'skins/guishu.png' }),
        text({
          x: 104, y: 28, anchorX: 0.5, anchorY: 0.5, width: 24, height: 44, fontSize: 18, color: '#ffffff',
          align: 'center', valign: 'middle', wordWrap: true, text: '归属',
        }),
      ),
      box({ var: 'rolebox', scaleX: 0.8, scaleY: 0.8 }),
      line('serverName_txt', ROLE_LINES.server),
      line('allianceTxt', ROLE_LINES.alliance),
      line('name_txt', ROLE_LINES.name),
    ],
  };

  declare shadow: Image;
  declare titlePic: Box;
  declare rolebox: Box;
  declare serverName_txt: Label;
  declare allianceTxt: Label;
  declare name_txt: Label;
}
