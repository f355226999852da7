import { expect, test } from 'vitest'
import { findMoleculesInText } from './molecules/matchMolecules'
import { matchSimsInText } from './sims/matchSims'

test.each([
  ['Một lò xo nhẹ có độ cứng 100 N/m', ['con-lac-lo-xo']],
  ['Hai nguồn kết hợp gây giao thoa, bước sóng 2 cm', ['giao-thoa', 'song-co']],
  ['Mot con lac don dao dong', ['con-lac-don']],
  ['Ánh sáng đơn sắc có bước sóng 0,6 μm', []],
  ['Điện năng hao phí trên đường dây tải điện', []],
  ['Hiện tượng quang điện trong', []],
  ['Đoạn mạch điện xoay chiều có điện trở R', []],
  ['Cường độ dòng điện i = 2cos(100πt) (A)', []],
  ['Tính số nuclêôtit của gen', ['adn']],
  ['Thế hệ F1 có kiểu hình trội', ['menden']],
  ['Alen A trội hoàn toàn so với alen a; ném quả bóng lên cao', ['nem-xien', 'menden']],
  ['Hợp lực của F1 và F2', []],
  ['Cách bảo quản thực phẩm', []],
  ['bao quan nao quang hop', ['te-bao']],
  ['', []],
])('"%s" speaks of %o', (text, ids) => {
  expect(matchSimsInText(text)).toEqual(ids)
})

test.each([
  ['Đốt cháy metanol trong không khí', ['ch3oh']],
  ['Thuốc thử phenolphtalein', []],
  ['Cho C2H5OH, CH3COOH -> CH3COOC2H5 + 2H2O', ['c2h5oh', 'ch3cooh', 'ch3cooc2h5', 'h2o']],
  ['Phức chất [Cu(NH3)4]2+, CuSO4.5H2O, H2O2 và C2H4(OH)2', []],
  ['Poli(vinyl clorua) điều chế từ vinyl clorua', ['vinylcl']],
  ['Khí CO2 (cacbonic), H2O(l)', ['co2', 'h2o']],
  ['propan-2-ol, etilen glicol và ethylene glycol', []],
  ['Bón phân urê; sục etylen vào nước brom, không phải etylen glicol', ['urea', 'c2h4']],
  ['Hòa tan muối ăn vào nước; dung dịch NaCl', ['nacl']],
  ['Thủy phân etyl axetat rồi chưng cất ancol etylic', ['ch3cooc2h5', 'c2h5oh']],
])('"%s" names %o', (text, ids) => {
  expect(findMoleculesInText(text)).toEqual(ids)
})
