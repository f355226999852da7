import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'
import { gunzipSync } from 'node:zlib'
import { fromOutside } from '../../ui/common/outsideHtml'
import type { EssayGradeRequest, ExamKey, ExamSubmission, ServiceActions } from '../../ui/service/actions'
import { gradeEssays } from './essays'
import { examPage } from './examPage'
import {
  boardOf,
  change,
  clock,
  createExam,
  join,
  type Player,
  type StoredExam,
  snapsOf,
  stateOf,
  take,
} from './exams'

type Failure = { ok: false; error: string }

/** What the service can do. The actions of the exams are here; a test adds those of its own area. */
type Actions = {
  [Action in keyof ServiceActions]?: (
    body: ServiceActions[Action]['body'],
  ) => ServiceActions[Action]['reply'] | Failure
}

/** How the service treats a request: it may wait first, then answer, refuse for its size, or hang up half way. */
export interface Mood {
  waitMs?: number
  answer?: 'as usual' | 'too large' | 'half' | 'nothing'
}

/**
 * Stands in for the maker's web service, over real HTTP: `remote-config.json` in the user's data names its address.
 * Pupils answer through `handIn` or on the plain page under each exam's address.
 */
export interface StandIn {
  address: string
  exams: Map<string, StoredExam>
  /** Every request as it came, in order. */
  received: { action: string; body: Record<string, unknown> }[]
  actions: Actions
  mood: (action: string) => Mood
  /** Whatever else lies under an address, by its path. */
  files: Record<string, string | Uint8Array>
  handIn(
    code: string,
    pupil: Player,
    answers: Record<string, unknown>,
    photographs?: ExamSubmission['imgs'],
  ): void
  close(): void
}

export async function startStandIn(): Promise<StandIn> {
  const exams = new Map<string, StoredExam>()

  const withExam =
    <Body extends ExamKey, Reply>(act: (exam: StoredExam, body: Body) => Reply) =>
    (body: Body): Reply | Failure => {
      const exam = exams.get(body.code)
      if (!exam) return { ok: false, error: 'Không tìm thấy đề này.' }
      return exam.token === body.token ? act(exam, body) : { ok: false, error: 'Mã giáo viên không đúng.' }
    }

  const actions: Actions = {
    'exam-create'(body) {
      const exam = createExam(body, exams.size + 1)
      exams.set(exam.code, exam)
      return { code: exam.code, token: exam.token, url: `${standIn.address}/thi/${exam.code}` }
    },
    'games-list': () => ({
      games: [
        { id: 'dua-xe', title: 'Đua xe', icon: '', desc: 'Trả lời đúng thì xe chạy.', accent: '#d97706' },
      ],
    }),
    'exam-stats': withExam((exam) => ({
      now: clock(),
      exam: {
        code: exam.code,
        title: exam.title,
        url: `${standIn.address}/thi/${exam.code}`,
        state: stateOf(exam),
        status: exam.status,
        settings: exam.settings,
        questions: exam.questions.map(({ id, type, answer, html, rubric }) => ({
          id,
          type,
          answer: rubric ?? answer,
          html: fromOutside(html),
        })),
      },
      subs: exam.subs,
    })),
    'exam-update': withExam((exam, body) => {
      change(exam, body)
      return {}
    }),
    'exam-delete': withExam((exam) => {
      exams.delete(exam.code)
      return {}
    }),
    'thi-board': withExam(boardOf),
    'thi-snaps': withExam((exam) => ({ snaps: snapsOf(exam) })),
    'exam-essay': withExam((exam, body: ExamKey & EssayGradeRequest) => gradeEssays(exam, body)),
  }

  const standIn: StandIn = {
    address: '',
    exams,
    received: [],
    actions,
    mood: () => ({}),
    files: {},
    handIn(code, pupil, answers, photographs) {
      const exam = exams.get(code)!
      const sub = join(exam, pupil)
      sub.started -= 600
      if (photographs) sub.imgs = photographs
      take(exam, sub, answers)
    },
    close() {
      server.close()
      server.closeAllConnections()
    },
  }

  async function respond(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const file = standIn.files[request.url ?? '']
    if (file) return void response.end(file)
    const chunks: Buffer[] = []
    for await (const chunk of request) chunks.push(chunk)
    const packed = Buffer.concat(chunks)
    const text = (request.headers['content-encoding'] === 'gzip' ? gunzipSync(packed) : packed).toString()
    const [, place, name] = /^\/(thi|corvano-editor\/api)\/([\w-]+)$/.exec(request.url ?? '') ?? []
    if (place === 'thi') {
      const exam = exams.get(name)
      if (exam && request.method === 'POST') {
        const { pupil, answers } = JSON.parse(text)
        standIn.handIn(name, pupil, answers)
      }
      response.writeHead(exam ? 200 : 404, { 'Content-Type': 'text/html; charset=utf-8' })
      response.end(exam && examPage(exam))
      return
    }
    const act = actions[name as keyof ServiceActions] as ((body: object) => object) | undefined
    const body = JSON.parse(text || '{}')
    standIn.received.push({ action: name, body })
    const { waitMs = 0, answer = 'as usual' } = standIn.mood(name)
    await wait(waitMs)
    if (answer === 'nothing') return void request.socket.destroy()
    if (answer === 'too large' || !act) return void response.writeHead(act ? 413 : 404).end('<h1>Error</h1>')
    const reply = JSON.stringify({ ok: true, ...act(body) })
    response.writeHead(200, { 'Content-Type': 'application/json' })
    response.end(answer === 'half' ? reply.slice(0, reply.length / 2) : reply)
  }

  const server = createServer((request, response) => {
    respond(request, response).catch(() => response.destroy())
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  standIn.address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  return standIn
}
