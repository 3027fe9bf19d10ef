import { ByteBuffer, Handler, loader } from 'engine';

/** Pieces whose column and row add up to less are loaded: those around the top left corner. */
const rings = 10;

export function updateMap(name: string) {
  loader.load(`art/res/map/${name}.bin`, Handler.create(null, loadBinComplete), null, 'arraybuffer', 4);
}

/** Loads the small picture of a map and its first background pieces. */
export function loadBinComplete(data?: ArrayBuffer) {
  if (!data) return;
  const file = new ByteBuffer(data);
  file.inflate();
  const [version, kind, _pieceWidth, _pieceHeight, columns, rows] = Array.from({ length: 6 }, () => file.readUint32());
  if (version < 1 || kind < 1) return;
  const folder = `art/res/map/mapres/${file.readUTF().replace('\\', '/')}`;
  loader.load(`${folder}/small.jpg`, null, null, 'image', 4);
  if (columns * rows === 0) {
    console.error('不能预加载,一开始就传进来一个超出地图范围的位置 x:0 y:0');
    return;
  }
  const pieces: string[] = [];
  for (let ring = 0; ring < rings; ring++) {
    for (let row = 0; row <= ring; row++) {
      const column = ring - row;
      if (column < columns && row < rows) pieces.push(`${folder}/bgfm${row * columns + column}.jpg`);
    }
  }
  loader.load(pieces, null, null, 'image', 2);
}
