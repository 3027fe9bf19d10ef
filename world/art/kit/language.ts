/*
 * Swaps the Chinese words that drawings hand over for those of the language being drawn in. The
 * language is module state rather than an argument: a caller wraps the drawing in `inLanguage`,
 * and `translated`, called deep inside by the lettering, reads it from there. Words come from two
 * sources, the table here for plain Chinese text and `choose` for text that carries the mark ⟦.
 * Meeting that mark also raises a flag, which `saysSomething` uses to find out by a trial run
 * whether a drawing holds such text.
 */
import { choose } from '../../content/say';

/** Words drawn into pictures are written in Chinese; these are the other languages' words for them. */
const translations: Record<string, { en: string; vn: string; td: string; zh_tw?: string }> = {
  进入游戏: { en: 'Play', vn: 'Vào game', td: 'เข้าเกม', zh_tw: '進入遊戲' },
  确定: { en: 'OK', vn: 'Đồng ý', td: 'ตกลง', zh_tw: '確定' },
  一锤宝箱: { en: 'One-Hammer Box', vn: 'Búa & Rương', td: 'ค้อนกับหีบ', zh_tw: '一錘寶箱' },
  一锤: { en: 'One-Hammer', vn: 'Búa &', td: 'ค้อนกับ', zh_tw: '一錘' },
  宝箱: { en: 'Box', vn: 'Rương', td: 'หีบ', zh_tw: '寶箱' },
  选择区服: { en: 'Choose a server', vn: 'Chọn máy chủ', td: 'เลือกเซิร์ฟเวอร์', zh_tw: '選擇區服' },
  维护: { en: 'Closed', vn: 'Bảo trì', td: 'ปิดปรับปรุง', zh_tw: '維護' },
  流畅: { en: 'Smooth', vn: 'Mượt', td: 'ลื่นไหล', zh_tw: '流暢' },
  火爆: { en: 'Busy', vn: 'Đông', td: 'หนาแน่น', zh_tw: '火爆' },
  待开: { en: 'Soon', vn: 'Sắp mở', td: 'เร็วๆ นี้', zh_tw: '待開' },
  适龄提示: { en: 'Ages', vn: 'Độ tuổi', td: 'อายุ', zh_tw: '適齡提示' },
  新: { en: 'New', vn: 'Mới', td: 'ใหม่' },
  新服: { en: 'New', vn: 'Mới', td: 'ใหม่', zh_tw: '新服' },
  公告: { en: 'News', vn: 'Tin', td: 'ข่าว', zh_tw: '公告' },
  客服: { en: 'Help', vn: 'Hỗ trợ', td: 'ช่วยเหลือ', zh_tw: '客服' },
  协议: { en: 'Terms', vn: 'Điều khoản', td: 'ข้อตกลง', zh_tw: '協議' },
  清理: { en: 'Clean', vn: 'Dọn', td: 'ล้าง', zh_tw: '清理' },
  搜索: { en: 'Search', vn: 'Tìm', td: 'ค้นหา', zh_tw: '搜索' },
  游戏圈: { en: 'Club', vn: 'Hội', td: 'คลับ', zh_tw: '遊戲圈' },
  公众号: { en: 'Follow', vn: 'Theo dõi', td: 'ติดตาม', zh_tw: '公眾號' },
  渔夫: { en: 'Fisher', vn: 'Ngư dân', td: 'ชาวประมง', zh_tw: '漁夫' },
  学者: { en: 'Scholar', vn: 'Học giả', td: 'นักปราชญ์', zh_tw: '學者' },
  铁匠: { en: 'Smith', vn: 'Thợ rèn', td: 'ช่างตีเหล็ก', zh_tw: '鐵匠' },
  兔灵: { en: 'Rabbit', vn: 'Thỏ linh', td: 'กระต่าย', zh_tw: '兔靈' },
  天使: { en: 'Angel', vn: 'Thiên thần', td: 'นางฟ้า', zh_tw: '天使' },
  悠闲的海边生活: {
    en: 'Easy days by the sea',
    vn: 'Những ngày thảnh thơi bên biển',
    td: 'ชีวิตสบายริมทะเล',
    zh_tw: '悠閒的海邊生活',
  },
  知识就是力量: { en: 'Knowledge is power', vn: 'Tri thức là sức mạnh', td: 'ความรู้คือพลัง', zh_tw: '知識就是力量' },
  一锤定乾坤: { en: 'One blow decides', vn: 'Một búa định đoạt', td: 'ค้อนเดียวจบ', zh_tw: '一錘定乾坤' },
  森林里的好朋友: { en: 'A friend in the forest', vn: 'Người bạn trong rừng', td: 'เพื่อนในป่า', zh_tw: '森林裡的好朋友' },
  守护雪国的光: { en: 'Light over the snow', vn: 'Ánh sáng xứ tuyết', td: 'แสงแห่งแดนหิมะ', zh_tw: '守護雪國的光' },
  '在宝箱大陆，每个人都有自己的锤子': {
    en: 'In the land of chests everybody owns a hammer',
    vn: 'Ở xứ rương báu, ai cũng có một cây búa',
    td: 'ในดินแดนหีบ ทุกคนมีค้อนของตัวเอง',
    zh_tw: '在寶箱大陸，每個人都有自己的錘子',
  },
  '叮！': { en: 'Clang!', vn: 'Keng!', td: 'แกร๊ง!', zh_tw: '叮！' },
  森林里传来了奇怪的声音: {
    en: 'A strange sound came from the forest',
    vn: 'Có tiếng lạ từ trong rừng',
    td: 'มีเสียงแปลกๆ จากป่า',
    zh_tw: '森林裡傳來了奇怪的聲音',
  },
  雪国的光正在消失: {
    en: 'The light of the snow land is fading',
    vn: 'Ánh sáng xứ tuyết đang tắt dần',
    td: 'แสงแห่งแดนหิมะกำลังเลือนหาย',
    zh_tw: '雪國的光正在消失',
  },
  捣蛋鬼偷走了所有的宝箱: {
    en: 'Rascals have stolen all the chests',
    vn: 'Lũ quậy đã trộm hết rương báu',
    td: 'เจ้าตัวแสบขโมยหีบไปหมด',
    zh_tw: '搗蛋鬼偷走了所有的寶箱',
  },
  '船长说：追！': {
    en: 'The captain says: after them!',
    vn: 'Thuyền trưởng nói: Đuổi theo!',
    td: 'กัปตันบอกว่า ตามไป!',
    zh_tw: '船長說：追！',
  },
  书里有办法: { en: 'The books know a way', vn: 'Sách có cách', td: 'ในหนังสือมีทางออก', zh_tw: '書裡有辦法' },
  伙伴们从四面八方赶来: {
    en: 'Friends come from everywhere',
    vn: 'Bạn bè từ khắp nơi kéo đến',
    td: 'เพื่อนๆ มาจากทุกทิศ',
    zh_tw: '夥伴們從四面八方趕來',
  },
  '一锤下去，会开出什么呢？': {
    en: 'One blow: what will be inside?',
    vn: 'Một búa, sẽ mở ra gì đây?',
    td: 'ทุบทีเดียว จะได้อะไรนะ',
    zh_tw: '一錘下去，會開出什麼呢？',
  },
  '你的冒险，现在开始！': {
    en: 'Your adventure begins now!',
    vn: 'Cuộc phiêu lưu bắt đầu!',
    td: 'การผจญภัยเริ่มแล้ว!',
    zh_tw: '你的冒險，現在開始！',
  },
  '按住水晶球，测试魂力': {
    en: 'Touch the crystal ball',
    vn: 'Chạm vào quả cầu pha lê',
    td: 'แตะลูกแก้ววิเศษ',
    zh_tw: '按住水晶球，測試魂力',
  },
  '点一下，继续冒险': {
    en: 'Tap to go on',
    vn: 'Chạm để đi tiếp',
    td: 'แตะเพื่อไปต่อ',
    zh_tw: '點一下，繼續冒險',
  },
  '很久很久以前……': { en: 'Once upon a time…', vn: 'Ngày xửa ngày xưa…', td: 'กาลครั้งหนึ่ง…', zh_tw: '很久很久以前……' },
  每个人的心里: { en: 'in every heart', vn: 'trong tim mỗi người', td: 'ในใจของทุกคน', zh_tw: '每個人的心裡' },
  都住着一个会敲宝箱的灵魂: {
    en: 'there lived a soul that opens chests',
    vn: 'có một linh hồn biết gõ rương báu',
    td: 'มีวิญญาณนักทุบหีบอาศัยอยู่',
    zh_tw: '都住著一個會敲寶箱的靈魂',
  },
};

export type Language = 'zh' | 'zh_gb' | 'zh_tw' | 'en' | 'vn' | 'td';
/**
 * Leaves out only `zh`, the language that is set from the start. `zh_gb` is listed although
 * `translated` handles it just like `zh`.
 */
export const otherLanguages: Language[] = ['en', 'zh_tw', 'zh_gb', 'vn', 'td'];

/**
 * Changed only by `inLanguage`, which puts the former value back, so outside such a call it is
 * `zh`.
 */
let current: Language = 'zh';

/** Draws with the words of another language. */
export function inLanguage<T>(language: Language, draw: () => T): T {
  const before = current;
  current = language;
  // The words are looked up while `draw` runs, so it has to call the recipe and not just build
  // one. It must also finish synchronously: whatever it left for later would see the language
  // restored below.
  const result = draw();
  // Going back to the former language and not to `zh` lets calls nest: after a `vn` drawing inside
  // an `en` one, the rest is still drawn in `en`.
  current = before;
  return result;
}

let hasSaid = false;

/** Whether a drawing has words that are given by `say`. */
export function saysSomething(draw: () => unknown): boolean {
  // An earlier drawing may have left the flag raised, since every call of `translated` with marked
  // text sets it.
  hasSaid = false;
  // The drawing is run in full and its result dropped. Words from the table do not raise the flag.
  draw();
  return hasSaid;
}

/**
 * Takes the text as the drawing wrote it and gives back what to letter. Callers that measure or
 * fit the words need this result, as its length differs between languages.
 */
export function translated(text: string): string {
  // Marked text never reaches the table.
  if (text.includes('⟦')) {
    hasSaid = true;
    // All three Chinese languages take the first wording, so `zh_tw` gets no traditional
    // characters here; `en`, `vn` and `td` take the second.
    return choose(text, (chinese, english) => (current.startsWith('zh') ? chinese : english));
  }
  const entry = translations[text];
  // Text without an entry, such as the digit 5, comes back unchanged. The last fallback serves
  // entries without `zh_tw`: 新 stays 新 there. Ruling out `zh` and `zh_gb` first also narrows the
  // type to the keys an entry can have.
  return current === 'zh' || current === 'zh_gb' || !entry ? text : (entry[current] ?? text);
}
