import { afterEach, expect, test } from 'vitest'
import { textJson } from '../../editor/document/builders'
import { documentSchema } from '../../editor/document/html'
import type { EditorDoc, EditorNode } from '../../editor/document/types'
import {
  buildEssayStub,
  buildMcqStub,
  buildShortAnswerStub,
  buildTrueFalseStub,
} from '../../editor/questions/stubs'
import { rememberSchool } from '../../shell/school'
import { parseExam } from '../reading/parseExam'
import { DOC_TEMPLATES, templateTabs } from './catalogue'
import { THCS_TEMPLATES } from './examPapers'
import { LESSON_TEMPLATES } from './lessons'
import {
  currentTeacher,
  gradeLabel,
  paramsFor,
  rememberTeaching,
  type TemplateParams,
  termAt,
} from './params'
import { SAT_TEMPLATES } from './satPapers'

const ALL = [...DOC_TEMPLATES, ...SAT_TEMPLATES, ...THCS_TEMPLATES, ...LESSON_TEMPLATES]
const template = (id: string) => ALL.find((def) => def.id === id)!
const build = (id: string, changes: Partial<TemplateParams> = {}) =>
  template(id).build({ ...paramsFor(template(id), currentTeacher()), ...changes })

const textOf = ({ text = '', content = [] }: EditorNode): string => text + content.map(textOf).join('')
const lines = (doc: EditorDoc): string[] =>
  (doc.content ?? []).flatMap(({ content, ...block }) =>
    /paragraph|heading/.test(block.type) ? textOf({ ...block, content }) : lines({ type: 'doc', content }),
  )

afterEach(() => localStorage.clear())

test.each(ALL.map((def) => [def.id, def] as const))(
  '%s is a sound document, also with every field cleared',
  (_, def) => {
    const empty = {
      dept: '',
      school: '',
      year: '',
      grade: '',
      code: '',
      title: '',
      minutes: 0,
      n1: 0,
      n2: 0,
      n3: 0,
      n4: 0,
    }
    for (const params of [paramsFor(def, currentTeacher()), empty])
      documentSchema().nodeFromJSON(def.build(params)).check()
  },
)

/** The teacher types the questions that a part's heading asks for. */
function fillIn(doc: EditorDoc, { n1, n2, n3, n4 }: TemplateParams): EditorDoc {
  const parts: [string, number, (n: number) => EditorNode[]][] = [
    ['PHẦN I.', n1, buildMcqStub],
    ['PHẦN II.', n2, buildTrueFalseStub],
    ['PHẦN III.', n3, buildShortAnswerStub],
    ['PHẦN IV.', n4, (n) => buildEssayStub(n)],
    ['PHẦN TỰ LUẬN.', n4, (n) => buildEssayStub(n)],
  ]
  return {
    type: 'doc',
    content: doc.content?.flatMap((block) => {
      const part = parts.find(([heading]) => textOf(block).startsWith(heading))
      if (!part) return [block]
      const questions = Array.from({ length: part[1] }, (_, i) => {
        const [head, ...rest] = part[2](i + 1)
        return [{ ...head, content: [...(head.content ?? []), textJson(`Tính ${part[0]} ${i}`)] }, ...rest]
      })
      return [block, ...questions.flat()]
    }),
  }
}

test.each([
  ['giua-ky', {}, ['tn 12', 'ds 2', 'tln 4']],
  ['cuoi-ky', {}, ['tn 12', 'ds 4', 'tln 6']],
  ['thi-thu', {}, ['tn 12', 'ds 4', 'tln 6']],
  ['kttx', {}, ['tn 6', 'ds 1']],
  ['thcs-kt', {}, ['tn 12', 'ds 2', 'tln 4', 'tl 3']],
  ['thcs-kt', { n2: 0 }, ['tn 12', 'tln 4', 'tl 3']],
  ['cuoi-ky', { n1: 0, n2: 0, n3: 0, n4: 3 }, ['tl 3']],
])('%s, filled in, is read with its parts and numbers', (id, changes, expected) => {
  const params = { ...paramsFor(template(id), currentTeacher()), ...changes }
  const exam = parseExam(fillIn(template(id).build(params), params), [])
  expect(exam.parts.map(({ type, qs }) => `${type} ${qs.length}`)).toEqual(expected)
  expect(exam.parts.map(({ qs }) => qs.at(-1)?.number)).toEqual(exam.parts.map(({ qs }) => qs.length))
})

test('essay papers keep their questions whatever the counts say', () => {
  const types = (doc: EditorDoc) => parseExam(doc, []).parts.map(({ qs }) => qs.map(({ type }) => type))
  expect(types(build('ts10-dn', { n4: 3 }))).toEqual([Array(6).fill('tl')])
  expect(types(build('hsg-thcs'))).toEqual([Array(5).fill('tl')])
})

test('headings leave out what is not filled in', () => {
  expect(lines(build('thi-thu'))).toContain('Môn: TOÁN')
  expect(lines(build('thi-thu'))).toContain('ĐỀ THI THỬ')
  expect(lines(build('kttx')).join()).not.toContain('HẾT')
  expect(lines(build('kttx', { grade: '' }))).toContain('KIỂM TRA THƯỜNG XUYÊN – MÔN TOÁN')
  expect(lines(build('bg-4hd', { grade: 'SAT', school: '' }))).toContain('Toán SAT')
  expect(lines(build('bg-4hd', { grade: '', school: '' }))).toContain('Toán')
  expect([' 12 ', '12A1', ' ', 'SAT'].map(gradeLabel)).toEqual(['Lớp 12', 'Lớp 12A1', '', 'SAT'])
})

test('SAT papers number the answers of each module', () => {
  const tables = (doc: EditorDoc) =>
    (doc.content ?? []).filter(({ type, attrs }) => type === 'table' && !attrs?.plain)
  expect(tables(build('sat-full')).map(({ content }) => content?.length)).toEqual([4, 4])
  expect(tables(build('sat-module', { n1: 18 })).map(({ content }) => content?.length)).toEqual([6])
  expect(tables(build('sat-module', { n1: 0, n3: 0 }))).toEqual([])
  const formulas = (id: string) =>
    build(id).content?.find(({ type }) => type === 'bulletList')?.content?.length
  expect([formulas('sat-full'), formulas('psat-89'), formulas('sat-worksheet')]).toEqual([10, 9, undefined])
  const worksheet = lines(build('sat-worksheet'))
  expect(worksheet.filter((line) => line.startsWith('Choice _'))).toHaveLength(8)
  expect(worksheet.filter((line) => line.startsWith('The correct answer is _'))).toHaveLength(2)
})

test('a school is remembered, an examination is not', () => {
  const exam = template('giua-ky')
  rememberSchool({ ...paramsFor(exam, currentTeacher()), dept: 'Sở A', school: 'Trường B' })
  rememberSchool({ ...paramsFor(exam, currentTeacher()), dept: 'Sở C', school: ' Kỳ thi tuyển sinh' })
  expect(paramsFor(exam, currentTeacher())).toMatchObject({ dept: 'Sở A', school: 'Trường B' })
  localStorage.setItem('qor.template.school', '{broken')
  expect(paramsFor(exam, currentTeacher()).school).toBe('Trường THPT …')
})

test('the grade of the last document is proposed, but for examinations of one grade', () => {
  const grades = () =>
    ['giua-ky', 'phieu-bt', 'thi-thu'].map((id) => paramsFor(template(id), currentTeacher()).grade)
  rememberTeaching({ ...paramsFor(template('giua-ky'), currentTeacher()), grade: '9' })
  rememberTeaching(paramsFor(template('thi-thu'), currentTeacher()))
  expect(grades()).toEqual(['9', '9', ''])
  localStorage.removeItem('qor.template.teaching')
})

test('the second half of a school year begins in February', () => {
  expect([0, 1, 6, 7].map((month) => termAt(new Date(2027, month, 1)))).toEqual([1, 2, 2, 1])
})

test.each([
  ['khtn', 'thpt', ['de', 'khbd'], 7, '6', 'Trường THPT … 12 Vật lí'],
  ['khtn', 'thcs', ['de', 'khbd'], 7, '6', 'Trường THCS … 9 Khoa học tự nhiên'],
  ['toan', 'thpt', ['de', 'khbd', 'sat'], 7, '10', 'Trường THPT … 12 Toán'],
  ['toan', 'thcs', ['de', 'khbd'], 9, '6', 'Trường THCS … 9 Toán'],
])('a teacher (%s, %s) is offered what fits', (role, level, tabs, papers, firstGrade, usual) => {
  localStorage.setItem('qor.role', role)
  localStorage.setItem('qor.level', level)
  const offered = templateTabs(currentTeacher())
  expect(offered.map(({ id }) => id)).toEqual(tabs)
  expect(offered[0].templates).toHaveLength(papers)
  const { grades } = currentTeacher()
  expect(grades[0]).toBe(firstGrade)
  const proposed = offered[0].templates.map((def) => paramsFor(def, currentTeacher()).grade)
  expect(proposed.filter((grade) => grade && !grades.includes(grade))).toEqual([])
  const { school, grade, subject } = paramsFor(template('giua-ky'), currentTeacher())
  expect(`${school} ${grade} ${subject}`).toBe(usual)
})
