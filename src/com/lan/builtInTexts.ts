type Texts = Record<string, string>;

const zh: Texts = {
  12682: '游戏内容拼命加载中...',
  12684: '加载版本文件[#3%]',
  12687: '加载配置文件[#3%]',
  11421: '加载配置表失败,尝试刷新游戏',
  12685: '下载版本文件失败:${str0}',
  12686: '加载版本文件失败,尝试刷新游戏',
  43053: '当前区服人数已满，无法创建新账号',
};

/** What the start can say before the config bundle brings the texts, by language. */
export const builtInTexts: Record<string, Texts> = {
  zh,
  zh_gb: zh,
  zh_tw: {
    12682: '遊戲內容拼命載入中...',
    12684: '載入版本檔[#3%]',
    12687: '載入設定檔[#3%]',
    11421: '載入設定檔失敗,嘗試刷新遊戲',
    12685: '下載版本檔失敗:${str0}',
    12686: '載入版本檔失敗,嘗試刷新遊戲',
    43053: '當前區服人數已滿，無法創建新帳號',
  },
  en: {
    12682: 'Game content loading...',
    12684: 'Loading version file [#3%]',
    12687: 'Loading configuration file [#3%]',
    11421: 'Failed to load configuration table. Try restarting the game',
    12685: 'Failed to download version file: ${str0}',
    12686: 'Failed to load version file. Try refreshing the game',
    43053: 'The current server is full. Unable to create a new account',
  },
  vn: {
    12682: 'Đang cố hết sức tải nội dung Game...',
    12684: 'Tải file phiên bản [#3%]',
    12687: 'Tải file phiên bản [#3%]',
    11421: 'Tải bảng cài đặt thất bại, mời thử làm mới Game',
    12685: 'Tải file phiên bản thất bại:${str0}',
    12686: 'Tải file phiên bản thất bại, mời thử làm mới Game',
    43053: 'Server hiện tại đã đầy, không thể tạo tài khoản mới',
  },
  td: {
    12682: 'กำลังดาวน์โหลดเกมอย่างสุดชีวิต...',
    12684: 'โหลดไฟล์เวอร์ชัน [#3%]',
    12687: 'โหลดไฟล์กำหนดค่า [#3%]',
    11421: 'ดาวน์โหลดตารางกำหนดค่าไม่สำเร็จ โปรดรีเฟรชเกม',
    12685: 'ล้มเหลวในการดาวน์โหลดไฟล์เวอร์ชัน:${str0}',
    12686: 'ล้มเหลวในการโหลดไฟล์เวอร์ชัน โปรดรีเฟรชเกม',
    43053: 'เซิร์ฟเวอร์ปัจจุบันเต็มแล้ว ไม่สามารถสร้างบัญชีใหม่ได้',
  },
};
