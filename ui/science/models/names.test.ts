import { expect, test } from 'vitest'
import { matchSimsInText } from './sims/matchSims'

test.each([
  ['Một lò xo nhẹ có độ cứng 100 N/m', ['con-lac-lo-xo']],
  ['Hai nguồn kết hợp gây giao thoa, bước sóng 2 cm', ['giao-thoa', 'song-co']],
  ['Mot con lac don dao dong', ['con-lac-don']],
  ['Ánh sáng đơn sắc có bước sóng 0,6 μm', []],
  ['Điện năng hao phí trên đường dây tải điện', []],
  ['Hiện tượng quang điện trong', []],
  ['Đoạn mạch điện xoay chiều có điện trở R', []],
  ['Tính số nuclêôtit của gen', ['adn']],
  ['Thế hệ F1 có kiểu hình trội', ['menden']],
  ['Hợp lực của F1 và F2', []],
  ['Cách bảo quản thực phẩm', []],
  ['bao quan nao quang hop', ['te-bao']],
  ['', []],
])('"%s" speaks of %o', (text, ids) => {
  expect(matchSimsInText(text)).toEqual(ids)
})
