export class WingAttrData {
  constructor(
    public attrId: string,
    public attrValue: number,
    public nextAttrValue = 0,
  ) {}
}
