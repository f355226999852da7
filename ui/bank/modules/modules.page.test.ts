import { beforeEach, expect, test } from 'vitest'
import type { PembraItem, PembraSyncReply } from '../../../bridge/exercises'
import { platformApi } from '../../shell/platformApi'
import { writeSetting } from '../../shell/settings'
import { bankClear, bankMeta, bankPut, bankUpdate } from '../bank'
import { moduleQuestion } from './moduleQuestions'
import { fromPackHtml } from './packHtml'
import { moduleSync, syncPembraLibrary } from './syncModules'

const latexIn = (html: string) =>
  [...fromPackHtml(html).matchAll(/data-latex="([^"]*)"/g)].map(([, latex]) => latex.replaceAll('&amp;', '&'))

const m = (html: string) => `<span class="em-math">${html}</span>`
const frac = (top: string, bottom: string) =>
  `<span class="em-frac"><span class="em-frac-num">${top}</span><span class="em-frac-den">${bottom}</span></span>`

test.each([
  ['a power behind its formula', `${m('x')}<sup>2</sup> và`, ['x^{2}']],
  ['signs', m('&minus;2,5 &le; &pi; &middot; 30&deg;'), ['-2{,}5 \\le \\pi \\cdot 30^\\circ']],
  ['names of angles and lines', m('&ang;ABC; AB // CD'), ['\\widehat{ABC}; AB \\parallel CD']],
  ['words and units', m('x nếu AB = 5 cm, sin x'), ['x \\text{ nếu } AB = 5 \\text{ cm}, \\sin x']],
  [
    'a fraction in a fraction',
    m(`(${frac(frac('1', '2'), '3')})`),
    ['\\left(\\frac{\\frac{1}{2}}{3}\\right)'],
  ],
  [
    'a root',
    '<span class="em-sqrt"><i class="em-sqrt-deg">3</i>√<b class="em-sqrt-body">x</b></span>',
    ['\\sqrt[3]{x}'],
  ],
  ['a drawn root', m('2√<span style="border-top:1px solid">x+1</span>'), ['2\\sqrt{x+1}']],
  [
    'a system',
    `<span class="em-sys"><span class="em-sys-row">x = 1</span><span class="em-sys-row">y = 2</span></span>`,
    ['\\begin{cases}x = 1 \\\\ y = 2\\end{cases}'],
  ],
  [
    'a formula in the tag of its cell',
    '<table><tr><td <span class="em-math">>7</span></td></tr></table>',
    ['7'],
  ],
])('%s becomes LaTeX', (_what, html, latex) => {
  expect(latexIn(html)).toEqual(latex)
})

const item = (more: Partial<PembraItem> = {}): PembraItem => ({
  g: '7',
  id: 'm',
  title: '📘 Toán 7 – Góc',
  ch: 'g7_c3',
  le: 'g7_c3_b10',
  p: 1,
  i: 102,
  q: `Tính ${m('x<sup>2</sup>')}<br>a) đúng`,
  opts: ['x', 'y', 'z', 't'],
  c: null,
  ans: 'A',
  items: null,
  sol: 'Vì thế.',
  svg: '<div class="exam-svg-wrap"><svg width="100%" viewBox="0 0 700 9"><path/></svg></div>',
  lv: 'kho',
  ...more,
})

test('an item becomes a question of the bank, the same one every time', () => {
  const question = moduleQuestion(item(), 5)!
  const choices = [...question.html.matchAll(/<strong>(\w)\.<\/strong> (\w)/g)]
  expect(choices.find(([, letter]) => letter === question.answer)?.[2]).toBe('x')
  expect(question.html).toMatch(
    /^<p><strong>Câu 3\.<\/strong> Tính <span .*<\/p><p>a\) đúng<\/p><p style.*width="560"/,
  )
  expect(question).toMatchObject({
    id: 'pb:m:1:102',
    type: 'tn',
    num: 3,
    grade: 7,
    chapterId: '7-3',
    topicId: '7-3-10',
    level: 'VD',
    solution: '<p>Vì thế.</p>',
    source: 'Pembra Studio · Toán 7 – Góc',
    origin: 'pembra',
    answerOk: true,
  })
  expect(moduleQuestion(item(), 5)).toEqual(question)
})

test.each<[string, Partial<PembraItem>, string | undefined]>([
  ['a value', { p: 3, ans: '&minus;2.5' }, '-2,5'],
  ['a fraction', { p: 3, ans: m(frac('&minus;1', '2')) }, '-1/2'],
  [
    'statements',
    {
      p: 2,
      items: [
        { t: 'a) x', v: true },
        { t: 'y', v: false },
      ],
    },
    'ĐS',
  ],
  ['an essay', { p: 4, ans: 'x' }, undefined],
])('the key of %s', (_what, more, answer) => {
  expect(moduleQuestion(item(more))?.answer).toBe(answer)
})

test('nothing that a pack brings can act in the page', () => {
  const attack =
    '<img src="x" onerror="alert(1)"><script>alert(2)</script><a href="javascript:alert(3)">x</a>'
  const { html, solution } = moduleQuestion(item({ q: attack, opts: [attack, attack], sol: attack }))!
  expect(html + solution).not.toMatch(/onerror|script/)
})

let reply: PembraSyncReply
let calls: unknown[]
const library = (version: number, items: PembraItem[], fail = 0): PembraSyncReply => ({
  ok: true,
  version,
  modules: 1,
  fail,
  items,
})

beforeEach(async () => {
  await bankClear()
  writeSetting('qor.level', 'thcs')
  writeSetting('qor.pembra.grades', null)
  calls = []
  platformApi.pembraSync = async (force) => {
    calls.push(force)
    return reply
  }
  platformApi.pembraCommit = async (version) => calls.push(`stored ${version}`) > 0
})

const ids = async () => (await bankMeta()).map(({ id }) => id).sort()

test('the bank follows the library, but for what its teacher has edited', async () => {
  reply = library(1, [item(), item({ id: 'n' }), item({ id: 'o' }), item({ id: 'thpt', g: '11' })])
  await bankPut([{ id: 'word', type: 'tn', html: '<p>x</p>' }])
  const steps = new Set<string>()
  const stop = moduleSync.subscribe(() => steps.add(moduleSync.get().step))
  const both = [syncPembraLibrary(), syncPembraLibrary(true)]
  expect(await Promise.all(both)).toEqual([0, 1].map(() => ({ ok: true, added: 3, total: 3 })))
  stop()
  expect([...steps]).toEqual(['making', 'storing', 'none'])
  expect(calls).toEqual([true, 'stored 1'])

  await bankUpdate(['pb:n:1:102'], (record) => ({ ...record, text: 'của tôi', manual: true }))
  reply = library(2, [item({ id: 'new' })], 1)
  expect(await syncPembraLibrary()).toEqual({ ok: true, added: 1, total: 1 })
  // A generator broke off: its questions may come back.
  expect(await ids()).toEqual(['pb:m:1:102', 'pb:n:1:102', 'pb:new:1:102', 'pb:o:1:102', 'word'])
  reply = library(3, [item({ id: 'new' }), item({ id: 'n' })])
  await syncPembraLibrary()
  expect(await ids()).toEqual(['pb:n:1:102', 'pb:new:1:102', 'word'])
  expect((await bankMeta()).find(({ manual }) => manual)?.text).toBe('của tôi')
})

test('a library without questions for this teacher leaves the bank as it is', async () => {
  reply = library(1, [item()])
  await syncPembraLibrary()
  writeSetting('qor.level', 'thpt')
  expect(await syncPembraLibrary()).toMatchObject({ ok: false })
  reply = { ok: false, error: 'Chưa kết nối được.' }
  expect(await syncPembraLibrary()).toEqual(reply)
  expect(await ids()).toEqual(['pb:m:1:102'])
})
