/**
 * Keeps each list of names as text that is split at single spaces. Where a list goes on in another
 * string, the piece before has to end with a space, or the two names at the seam would merge into
 * one.
 */
export type RoleNames = Record<'firstNames' | 'boyNames' | 'girlNames', readonly string[]>;

/** Names for roles that are made without asking: a family name, then a given name. */
export const zhNames: RoleNames = {
  firstNames: (
    '赵 钱 孙 李 周 吴 郑 王 冯 陈 沈 韩 杨 朱 秦 许 何 吕 张 孔 曹 严 金 魏 陶 姜 谢 邹 苏 潘 葛 范 彭 鲁 韦 马 ' +
    '方 任 袁 柳 唐 薛 雷 贺 罗 安 乐 于 傅 齐 康 顾 孟 黄 萧 姚 江 白 温 叶 云 林 ' +
    '欧阳 上官 东方 诸葛 司马 南宫 慕容 公孙 司徒 长孙 端木 百里'
  ).split(' '),
  boyNames: (
    '阿福 阿亮 大山 小虎 铁柱 石头 长风 远舟 子安 子墨 一鸣 一帆 天佑 天阔 云起 云开 明远 明朗 浩然 浩川 ' +
    '文博 文渊 景行 景和 知行 知秋 思齐 思远 承志 承宇 飞扬 飞鸿 青山 青松 星河 星野 北辰 南星 东来 西洲 ' +
    '乐天 乐山 凯风 晨光 晓峰 逸尘 逸飞 子谦 修竹 怀瑾 朗 毅 峰 涛 轩 锐 昊 勇 皓 杰'
  ).split(' '),
  girlNames: (
    '小满 小雪 小荷 小蝶 阿宁 阿离 月牙 月白 清欢 清浅 晚晴 晚星 初晴 初夏 若水 若兰 如意 如画 知夏 知意 ' +
    '思思 思雨 念安 念念 雨桐 雨薇 雪见 雪晴 云舒 云朵 星辰 星语 梦瑶 梦溪 紫萱 紫苏 青禾 青鸾 白露 白薇 ' +
    '采薇 采莲 静姝 静好 婉清 安然 安歌 灵儿 灵犀 语嫣 宁 岚 瑶 萌 琪 颖 蕾 悦 芸 彤'
  ).split(' '),
};
