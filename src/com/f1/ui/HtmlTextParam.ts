/** Style of a new rich-text element. */
export class HtmlTextParam {
  fontSize = 24;
  stroke = 0;
  color = '#ffffff';
  strokeColor = '#000000';
  align: 'left' | 'center' | 'right' = 'left';
  wordWrap = false;
  font = 'FZZhunYuan-M02S';
}
