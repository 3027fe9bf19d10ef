interface ColorStyle {
  skin: string;
  /** Label colours of the states normal, over, pressed and disabled. */
  colors: string;
  outline: string;
}

const BLUE = { colors: '#d2feff,#d2feff,#d2feff,#cddada', outline: '#5386c6' };
const YELLOW = { colors: '#fffcd2,#fffcd2,#fffcd2,#cddada', outline: '#ce660a' };
const GREEN = { colors: '#e0ffd2,#e0ffd2,#e0ffd2,#cddada', outline: '#389f2e' };
const GREY = { colors: '#cddada,#cddada,#cddada,#cddada', outline: '#75808c' };

/** Looks of the game's buttons by the name that layouts give. */
export const colorStyles: Readonly<Record<string, ColorStyle>> = {
  c_style1: { skin: 'skins/skins_comp_btn_1.png', ...BLUE },
  c_style2: { skin: 'skins/skins_comp_btn_2.png', ...YELLOW },
  c_style3: { skin: 'skins/skins_comp_btn_3.png', ...GREY },
  c_style4: { skin: 'skins/skins_comp_btn_4.png', ...YELLOW },
  c_style5: { skin: 'skins/skins_comp_an1.png', ...YELLOW },
  c_style6: { skin: 'skins/skins_comp_an2.png', ...GREEN },
  c_style7: { skin: 'skins/skins_comp_an3.png', ...GREY },
  c_style8: { skin: 'skins/skins_comp_add1.png', ...BLUE },
  c_style9: { skin: 'skins/skins_comp_btn_6.png', ...BLUE },
  c_style10: { skin: 'skins/skins_comp_btn_7.png', ...YELLOW },
  c_style11: { skin: 'skins/skins_comp_btn_8.png', ...GREY },
  c_style12: { skin: 'skins/skins_comp_btn_9.png', ...GREEN },
  c_style13: { skin: 'skins/skins_comp_btn_10.png', ...YELLOW },
};

export const sizeTypes: Readonly<Record<string, { fontSize: number; width: number; height: number }>> = {
  size_1: { fontSize: 26, width: 214, height: 76 },
  size_4: { fontSize: 20, width: 194, height: 50 },
  size_7: { fontSize: 20, width: 146, height: 52 },
  size_8: { fontSize: 20, width: 124, height: 45 },
  size_11: { fontSize: 20, width: 124, height: 41 },
  size_12: { fontSize: 20, width: 187, height: 61 },
  size_13: { fontSize: 24, width: 170, height: 58 },
};
