import { expect, test } from 'vitest'
import { htmlToDoc } from './html'
import { findTitle } from './title'

test.each([
  ['<h2>TRƯỜNG THPT A</h2><h2>Ôn tập chương I</h2>', 'Ôn tập chương I'],
  [
    '<p>SỞ GIÁO DỤC</p><p>ĐỀ CHÍNH THỨC</p><p>ĐỀ KIỂM TRA GIỮA KÌ</p><h2>PHẦN I. Trắc nghiệm</h2>',
    'ĐỀ KIỂM TRA GIỮA KÌ',
  ],
  ['<table><tr><td><p>NĂM HỌC 2026</p></td><td><p>KỲ THI THỬ</p></td></tr></table>', 'KỲ THI THỬ'],
  ['<p>ĐỀ KIỂM TRA CUỐI KÌ<br>Môn: TOÁN 12<br>Thời gian: 90 phút</p>', 'ĐỀ KIỂM TRA CUỐI KÌ'],
  ['<p>Kính gửi phụ huynh</p>', ''],
])('what a document is called: %s', (html, title) => {
  expect(findTitle(htmlToDoc(html).content ?? [])).toBe(title)
})
