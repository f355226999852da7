/*
 * Plays the go-between for the program and a phone that steers its lesson. The program opens a
 * session and syncs: it hands in the lesson's state and takes away the messages that wait. The
 * phone's page asks for that state and sends commands, so the two meet only in the variables of
 * addLessonPhone.
 */
import type { RemoteMessage } from '../../ui/service/remoteActions'
import type { StandIn } from './standIn'

/** The lesson's state as the program told it last, and where the phone finds its page. */
export interface LessonPhone {
  state: Record<string, unknown>
  url: string
}

/** Adds the phone that steers lessons: any browser is one that opens its page. */
export function addLessonPhone(standIn: StandIn): LessonPhone {
  const phone: LessonPhone = { state: {}, url: `${standIn.address}/dieu-khien` }
  const clock = () => Math.round(Date.now() / 1000)
  let session = ''
  // Only the list of messages is emptied for a new session. Their numbers run on, so an old
  // acknowledgement can't cover a new message. `heard` stays 0 until the phone first looks.
  let [pairings, messages, heard] = [0, 0, 0]
  let waiting: RemoteMessage[] = []

  Object.assign(standIn.actions, {
    'live-open'() {
      session = `dk${++pairings}`
      waiting = []
      return { s: session, url: phone.url }
    },
    'live-sync'({ s, state, ack }: { s: string; state: LessonPhone['state']; ack: number }) {
      // A new session replaces the one before, whose syncs are refused from then on.
      if (s !== session) return { ok: false, error: 'Phiên điều khiển đã đóng.' }
      phone.state = state
      // Messages are handed out again until acknowledged: with 1 and 2 waiting, an ack of 1 leaves
      // 2.
      waiting = waiting.filter(({ id }) => id > ack)
      return { msgs: waiting, phone: heard, now: clock() }
    },
    'live-close': () => ({}),
    // What the phone's own page says.
    'phone-look'() {
      heard = clock()
      return { state: phone.state }
    },
    'phone-send'({ kind, text }: RemoteMessage) {
      waiting.push({ id: ++messages, kind, text })
      return {}
    },
  })
  // PAGE is declared further down, which works because this runs only after the module has loaded.
  standIn.files['/dieu-khien'] = PAGE
  return phone
}

/**
 * The script reaches elements by their ids as global names, so ids and script must change
 * together. It looks twice a second, but rebuilds the lesson buttons only when the joined titles
 * differ, so they aren't replaced while someone presses one.
 */
const PAGE = `<!doctype html><html lang="vi"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Điều khiển</title><style>body{font:18px sans-serif;margin:16px}button,input{font:inherit;padding:10px;margin:4px}</style>
<h1 id="title"></h1><p id="phase"></p><ol id="lines"></ol><div id="lessons"></div>
<div id="commands"></div><input id="text" placeholder="Nói, ghi hoặc nhắc AI">
<button data-kind="say">Nói</button><button data-kind="board">Ghi bảng</button><button data-kind="ai">Nhắc AI</button>
<script>
const call = (action, body) => fetch('/corvano-editor/api/' + action, { method: 'POST', body: JSON.stringify(body) })
  .then((reply) => reply.json())
const send = (kind, text) => call('phone-send', { kind, text })
const button = (name, act) => Object.assign(document.createElement('button'), { textContent: name, onclick: act })
const COMMANDS = { play: 'Giảng', pause: 'Dừng', prev: 'Lùi', next: 'Tiếp', skip: 'Bỏ qua chờ', replay: 'Nói lại', cc: 'Phụ đề', close: 'Đóng' }
for (const [text, name] of Object.entries(COMMANDS)) commands.append(button(name, () => send('cmd', text)))
for (const one of document.querySelectorAll('[data-kind]'))
  one.onclick = () => { send(one.dataset.kind, text.value); text.value = '' }
const look = async () => {
  const { state } = await call('phone-look', {})
  title.textContent = state.title || 'Chọn bài giảng'
  phase.textContent = state.phase || ''
  lines.replaceChildren(...(state.lines || []).map((line) => Object.assign(document.createElement('li'), { textContent: line })))
  const names = (state.lessons || []).map((lesson) => lesson.title).join()
  if (lessons.dataset.names !== names)
    lessons.replaceChildren(...(state.lessons || []).map(({ id, title }) => button('Mở ' + title, () => send('open', id))))
  lessons.dataset.names = names
}
setInterval(look, 500)
look()
</script></html>`
