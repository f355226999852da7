import { expect, test } from 'vitest'
import { type ImeMode, imeTransform, imeWordBeforeCaret } from './ime'

/** What stands in a field after the keys were typed one by one. */
const typed = (keys: string, mode: ImeMode) =>
  [...keys].reduce((text, key) => {
    const word = imeWordBeforeCaret(text)
    const result = word && imeTransform(word, key, mode)
    return result ? text.slice(0, -word.length) + result : text + key
  }, '')

test.each([
  ['Ddeef thi moon Toans', 'Đề thi môn Toán'],
  ['Cho hafm soos lieen tujc treen khoangr', 'Cho hàm số liên tục trên khoảng'],
  ['nguwowif nguowif dduwowcj dduocwj thuowngf', 'người người được được thường'],
  ['muaw mwa quowr quaanf quyeets quyr', 'mưa mwa quở quần quyết quỷ'],
  ['thuowr nguowfi dduowjc quowr', 'thuở người được quở'],
  ['toasn hoafn hoaf thuyr khuyur ngoafi', 'toán hoàn hòa thủy khuỷu ngoài'],
  ['giaf gif gius giuwax gieengs', 'già gì giú giữa giếng'],
  ['huowu khuya hoawcj xoawns xuaan khuaays', 'hươu khuya hoặc xoắn xuân khuấy'],
  ['mass caanaa ddd uww uoww asz', 'mas canaa dd uw uow a'],
  ['PHAANF TRAWSC NGHIEEMJ', 'PHẦN TRẮC NGHIỆM'],
  ['y=sin x+cos(ax) \\vec x_as x2s f(x)s', 'y=sin x+cos(ax) \\vec x_as x2s f(x)s'],
  ['parabol cosin vector text axit Test paste cooingf', 'parabol cosin vector text axit Tét paste cooingf'],
  ['DDKXDD ddpcm DDawsk Lawsk quyeetr', 'ĐKXĐ đpcm Đắk Lắk quyeetr'],
  ['y = sin x + cos x - cos 2x = 5 cos(2t)', 'y = sin x + cos x - cos 2x = 5 cos(2t)'],
  [
    'sinx + cosx, Cosx tanx (-oo;3] (1; +oo) [0;5] (oong',
    'sinx + cosx, Cosx tanx (-oo;3] (1; +oo) [0;5] (ông',
  ],
  ['tam giacs DEF ddeeuf, TAM GIACS DDEEUF VEF', 'tam giác DEF đều, TAM GIÁC ĐỀU VÈ'],
  ['+ Cos 12 - cos 3 HS (cos)', '+ Có 12 - có 3 HS (có)'],
  ['windows http swap Exxcel power', 'windows http swap Excel power'],
])('Telex: %s', (keys, text) => {
  expect(typed(keys, 'telex')).toBe(text)
})

test.each([
  ['D9e62 thi mo6n Toa1n', 'Đề thi môn Toán'],
  ['ngu7o72i d9uo7c5 ma8t5 mua7 uo77', 'người được mặt mưa uo7'],
  ['ma11 a10 ca66 d99', 'ma1 a ca6 d9'],
])('VNI: %s', (keys, text) => {
  expect(typed(keys, 'vni')).toBe(text)
})

test('nothing is changed while the method is off', () => {
  expect(typed('Ddeef', 'off')).toBe('Ddeef')
})

test.each([
  ['("xin', 'xin'],
  ['a+b', null],
  ['\\alpha', null],
  ['và/hoac', 'hoac'],
  ['(nam/nu', 'nu'],
  ['HS/lop', 'lop'],
  ['Hùng(tô', 'tô'],
  ['tan/co', null],
  ['AB/co', null],
  ['f(ma', null],
  ['\\begin{dinhly', null],
  ['\\includegraphics[width=3cm]{hinh', null],
  ['\\textbf{dinh', null],
  ['\\textbf{Bai toan', 'toan'],
  ['', null],
])('the word before the caret in %s', (text, word) => {
  expect(imeWordBeforeCaret(text)).toBe(word)
})
