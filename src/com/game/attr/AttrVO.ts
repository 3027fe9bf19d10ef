import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';

/** A line that shows an attribute. */
export class AttrVO {
  needBold = true;
  /** The attribute's name in tables. */
  attrName = '';
  attrNameColor = '#ffffff';
  attrNameStroke = 0;
  attrNameStrokeColor = '#ffffff';
  value = Number.NaN;
  attrValueColor = '#ffffff';
  attrValueStroke = 0;
  attrValueStrokeColor = '#ffffff';
  fontSize = 17;
  extravalue: string | null = null;
  extraTxtColor = '#ffffff';
  needShowAdd = true;

  static Generate(attrName: string, value: number, attrNameColor = '#ffffff', attrValueColor = '#5ef553'): AttrVO {
    return Object.assign(new AttrVO(), { attrName, value, attrNameColor, attrValueColor });
  }

  /** The name that players read. */
  GetAttrNameStr(): string {
    return AttrShowCfgObj.ins.GetAttrNameByName(this.attrName);
  }
}
