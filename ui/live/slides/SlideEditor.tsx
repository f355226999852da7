import { type ClipboardEvent, type DragEvent, useEffect, useRef, useState } from 'react'
import { ask } from '../../common/ask'
import { Empty } from '../../common/Empty'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { readPictureFile } from '../../common/pictures'
import { reasonOf } from '../../common/reason'
import { addMissingExams } from '../group/groupExams'
import { addMissingSets } from '../wheel/library'
import { Canvas } from './Canvas'
import { ContextBar } from './ContextBar'
import type { ElementStyle, Slide, SlideDeck, SlideElement } from './deck'
import { EditorHeader } from './EditorHeader'
import {
  addElement,
  changeElement,
  changeSlide,
  copyOf,
  copySlide,
  insertSlide,
  type LayerStep,
  type Layout,
  moveLayer,
  moveSlide,
  newSlide,
  renewed,
} from './editing'
import { type LessonTool, LessonTools } from './LessonTools'
import { imageElement } from './presets'
import { printSlides } from './printSlides'
import { readElement } from './readDeck'
import { SlidePlayer } from './SlidePlayer'
import { SlideStrip } from './SlideStrip'
import { useLook } from './SlideView'
import { TABS, type Tab, ToolPanel, type Upload } from './ToolPanel'
import { applyTheme, themeById } from './themes'
import { type PresentedDocument, useDeck } from './useDeck'
import { isInField, useKeys } from './useKeys'
import './slideEditor.css'

export interface SlideEditorProps {
  document: PresentedDocument
  title: string
  /** The wheel belongs to those who make exams. */
  hasWheel: boolean
  /** The results of an online exam; absent for those who give none. */
  onResults?: (code?: string) => void
  onSave: () => void
  onClose: () => void
}

/** In a window no wider than this, the slide needs the room of the tools. */
const NARROW = 1200

/** A copied element, for this program alone. */
const COPIED = 'application/x-tesselo-slide'

/** The document as slides, to be changed and shown. */
export default function SlideEditor(props: SlideEditorProps) {
  const { deck, ...work } = useDeck(props.document, props.title)
  if (!deck)
    return (
      <div className="slide-editor ui waiting">
        <p>
          <span className="spinner" /> Đang tạo trang chiếu từ bài soạn…
        </p>
      </div>
    )
  if (!deck.slides.length) return <EmptyEditor onClose={props.onClose} />
  return <Workshop {...props} deck={deck} work={work} />
}

function EmptyEditor({ onClose }: { onClose: () => void }) {
  const root = useRef<HTMLDivElement>(null)
  useKeys(root, ({ key }) => {
    if (key === 'Escape' || key === 'Enter') onClose()
    return true
  })
  return (
    <div ref={root} className="slide-editor ui waiting" tabIndex={-1}>
      <Empty icon="slides" title="Bài soạn đang trống – chưa có gì để trình chiếu.">
        <p>Thầy/cô viết bài hoặc mở một đề, rồi bấm Trình chiếu (F6).</p>
        <button type="button" className="primary" onClick={onClose}>
          Quay lại
        </button>
      </Empty>
    </div>
  )
}

type Work = Omit<ReturnType<typeof useDeck>, 'deck'>

function Workshop({
  document: source,
  title,
  hasWheel,
  onResults,
  onSave,
  onClose,
  deck,
  work,
}: SlideEditorProps & { deck: SlideDeck; work: Work }) {
  const { change, settle, undo, redo, read, build } = work
  const root = useRef<HTMLDivElement>(null)
  const [at, setAt] = useState(0)
  const [selected, setSelected] = useState<string | null>(null)
  const [edited, setEdited] = useState<string | null>(null)
  const [tab, setTab] = useState<Tab | null>(innerWidth < NARROW ? null : 'design')
  const [uploads, setUploads] = useState<readonly Upload[]>([])
  const [shownFrom, setShownFrom] = useState<number | null>(null)
  const [over, setOver] = useState<LessonTool | null>(null)
  const look = useLook(deck)

  // What the document brings along is at hand on this computer too.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as it was opened
  useEffect(() => {
    if (deck.exams) addMissingExams(deck.exams)
    if (deck.dobai) addMissingSets(deck.dobai).catch(() => {})
  }, [])

  const index = Math.min(at, deck.slides.length - 1)
  const slide = deck.slides[index]
  const element = slide.els.find(({ id }) => id === selected)
  const theme = themeById(deck.theme)

  const go = (to: number) => {
    setAt(to)
    setSelected(null)
    setEdited(null)
  }
  const onSlide = (edit: (slide: Slide) => Slide, gesture?: string) =>
    change((now) => changeSlide(now, Math.min(index, now.slides.length - 1), edit), gesture)
  const add = (added: SlideElement) => {
    onSlide((now) => addElement(now, added))
    setSelected(added.id)
  }
  const changeChosen = (patch: Partial<SlideElement>, gesture?: string) =>
    selected && onSlide((now) => changeElement(now, selected, patch), gesture)
  const style = (patch: Partial<ElementStyle>, gesture?: string) =>
    element && changeChosen({ s: { ...element.s, ...patch } }, gesture && `${gesture} ${element.id}`)
  const remove = () => {
    if (!element) return
    onSlide((now) => ({ ...now, els: now.els.filter((each) => each !== element) }))
    setSelected(null)
  }
  const insert = (place: number, ...slides: Slide[]) => {
    change((now) => insertSlide(now, place, ...slides))
    go(place)
  }
  const duplicate = (place = index) => insert(place + 1, copySlide(deck.slides[place]))
  const removeSlide = (place: number) => {
    if (deck.slides.length === 1) return notify('Bài chiếu cần ít nhất một trang.')
    change((now) => ({ ...now, slides: now.slides.toSpliced(place, 1) }))
    go(place < index ? index - 1 : Math.min(index, deck.slides.length - 2))
  }
  const present = (from: number) => {
    setEdited(null)
    setShownFrom(from)
  }

  const rebuild = async () => {
    const answer = await ask({
      title: 'Lấy lại từ bài soạn',
      text: 'Tạo lại các trang chiếu từ bài soạn hiện tại? Các chỉnh sửa trên trang chiếu sẽ được thay mới (vẫn hoàn tác được bằng Ctrl+Z).',
      buttons: ['Tạo lại', 'Hủy'],
    })
    if (answer !== 0) return
    const fresh = await build(read().theme)
    if (!fresh.slides.length) return notify('Bài soạn đang trống, nên các trang chiếu được giữ nguyên.')
    change((now) => renewed(fresh, now))
    go(0)
    notify('Đã tạo lại trang chiếu từ bài soạn.')
  }

  const upload = async (files: readonly File[]) => {
    const unread: string[] = []
    const read: Upload[] = []
    for (const file of files) {
      const picture = file.type.startsWith('image/') ? await readPictureFile(file).catch(() => null) : null
      if (picture) read.push(picture)
      else unread.push(file.name)
    }
    if (unread.length) notify(`Không đọc được ảnh: ${unread.join(', ')}.`)
    if (!read.length) return
    setUploads((before) => [...read, ...before])
    add(imageElement(read[0]))
  }

  const print = async () => {
    const printing = printSlides(read(), title)
    notify('Đang tạo PDF các trang chiếu…', printing)
    const path = await printing.catch((error) => {
      notify(`Không tạo được PDF: ${reasonOf(error, 'thầy/cô thử lại')}`)
      return null
    })
    if (path) notify('Đã xuất PDF các trang chiếu.')
  }

  const commands: Record<string, (() => unknown) | undefined> = {
    Z: undo,
    Y: redo,
    S: onSave,
    D: () => (element ? add(copyOf(element, 24)) : duplicate()),
    Enter: () => present(0),
  }
  const nudge: Record<string, [number, number]> = {
    ArrowLeft: [-1, 0],
    ArrowRight: [1, 0],
    ArrowUp: [0, -1],
    ArrowDown: [0, 1],
  }
  const turn: Record<string, number> = {
    PageDown: 1,
    ArrowDown: 1,
    ArrowRight: 1,
    PageUp: -1,
    ArrowUp: -1,
    ArrowLeft: -1,
  }
  const refocus = useKeys(root, (event) => {
    const { key, code, shiftKey } = event
    if (isInField(event)) {
      if (key !== 'Escape' || (event.target as Element).closest('[popover]')) return false
      refocus()
      return true
    }
    const letter = /^Key(.)$/.exec(code)?.[1] ?? key
    if (event.ctrlKey || event.metaKey) {
      if (letter === 'C' || letter === 'V' || letter === 'X') return false
      const act =
        letter === 'Z' && shiftKey
          ? redo
          : letter === 'Enter' && shiftKey
            ? () => present(index)
            : commands[letter]
      act?.()
      return letter in commands
    }
    if (key === 'F5') present(shiftKey ? index : 0)
    else if (key === 'Escape') selected ? setSelected(null) : onClose()
    else if (element && (key === 'Delete' || key === 'Backspace')) remove()
    else if (element && key in nudge && !element.locked) {
      const by = shiftKey ? 10 : 1
      changeChosen(
        { x: element.x + nudge[key][0] * by, y: element.y + nudge[key][1] * by },
        `nudge ${element.id}`,
      )
    } else if (!element && key in turn) go(Math.min(deck.slides.length - 1, Math.max(0, index + turn[key])))
    else if (element?.type === 'text' && key === 'Enter' && !(event.target as Element).matches('button'))
      setEdited(element.id)
    else return false
    return true
  })

  const copy = (event: ClipboardEvent) => {
    if (!element || isInField(event.nativeEvent)) return
    event.preventDefault()
    event.clipboardData.setData(COPIED, JSON.stringify(element))
    if (event.type === 'cut') remove()
  }
  const paste = (event: ClipboardEvent) => {
    if (isInField(event.nativeEvent)) return
    event.preventDefault()
    const copied = event.clipboardData.getData(COPIED)
    if (copied) for (const own of readElement(JSON.parse(copied))) add(copyOf(own, 20))
    else if (event.clipboardData.files.length) void upload([...event.clipboardData.files])
  }
  const drop = (event: DragEvent) => {
    if (!event.dataTransfer.files.length) return
    event.preventDefault()
    event.stopPropagation()
    void upload([...event.dataTransfer.files])
  }

  const tools = (
    <LessonTools
      tool={over}
      document={source}
      deck={deck}
      title={title}
      change={change}
      onGo={go}
      onResults={onResults}
      onClose={() => setOver(null)}
    />
  )
  const onWheel = hasWheel ? () => setOver('wheel') : undefined
  const onGroup = onResults && (() => setOver('group'))

  if (shownFrom !== null)
    return (
      <>
        <SlidePlayer
          deck={deck}
          start={shownFrom}
          onExit={(last) => {
            setShownFrom(null)
            go(last)
          }}
          onWheel={onWheel}
          onGroup={onGroup}
        />
        {tools}
      </>
    )

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys of a whole screen
    <div
      ref={root}
      className="slide-editor ui"
      tabIndex={-1}
      onPointerUp={settle}
      onBlur={settle}
      onCopy={copy}
      onCut={copy}
      onPaste={paste}
      onDragOver={(event) => event.preventDefault()}
      onDrop={drop}
    >
      <EditorHeader
        title={title}
        count={deck.slides.length}
        isNumbered={deck.showNo}
        onNumbered={(showNo) => change((now) => ({ ...now, showNo }))}
        undo={undo}
        redo={redo}
        onSave={onSave}
        onRebuild={rebuild}
        onPrint={print}
        onWheel={onWheel}
        onGroup={onGroup}
        onVideo={() => setOver('video')}
        onPresent={(from) => present(from === 'here' ? index : 0)}
        onClose={onClose}
      />
      <nav aria-label="Công cụ">
        {TABS.map(({ id, name, icon }) => (
          <button
            key={id}
            type="button"
            className="plain"
            aria-pressed={tab === id}
            onClick={() => setTab(tab === id ? null : id)}
          >
            <Icon name={icon} size={19} />
            {name}
          </button>
        ))}
      </nav>
      {tab && (
        <ToolPanel
          tab={tab}
          deck={deck}
          slide={slide}
          theme={theme}
          element={element}
          uploads={uploads}
          onTheme={({ id, name }) => {
            change((now) => applyTheme(now, id))
            notify(`Đã áp dụng chủ đề “${name}”.`)
          }}
          onLayout={(layout: Layout) => insert(index + 1, newSlide(layout, theme))}
          onAdd={add}
          onElement={changeChosen}
          onSlide={(patch, gesture) => onSlide((now) => ({ ...now, ...patch }), gesture)}
          onAllSlides={(patch) =>
            change((now) => ({ ...now, slides: now.slides.map((each) => ({ ...each, ...patch })) }))
          }
          onUpload={upload}
          onPicture={(picture) => add(imageElement(picture))}
        />
      )}
      <main>
        <ContextBar
          element={element}
          slide={slide}
          theme={theme}
          onStyle={style}
          onElement={changeChosen}
          onLayer={(step: LayerStep) => selected && onSlide((now) => moveLayer(now, selected, step))}
          onCopy={() => element && add(copyOf(element, 24))}
          onDelete={remove}
          onEffects={() => setTab('effects')}
          onGround={() => setTab('ground')}
        />
        <Canvas
          slide={slide}
          look={look}
          no={index + 1}
          total={deck.slides.length}
          selected={selected}
          edited={edited}
          onSelect={(id) => {
            setSelected(id)
            if (id !== edited) refocus()
          }}
          onOpen={({ id, type }) => {
            if (type === 'text') setEdited(id)
            else if (type === 'math') setTab('math')
            else if (type === 'doc')
              notify('Nội dung này lấy từ bài soạn. Thầy/cô sửa trong bài soạn rồi bấm “Lấy lại”.')
          }}
          onChange={(next) => onSlide((now) => changeElement(now, next.id, next))}
          onText={(id, html) => {
            setEdited(null)
            if (html !== slide.els.find((each) => each.id === id)?.html)
              onSlide((now) => changeElement(now, id, { html }))
          }}
        />
        <SlideStrip
          slides={deck.slides}
          look={look}
          index={index}
          onGo={go}
          onCopy={duplicate}
          onDelete={removeSlide}
          onAdd={() => insert(index + 1, newSlide('content', theme))}
          onMove={(from, to) => {
            change((now) => moveSlide(now, from, to))
            go(to)
          }}
        />
      </main>
      {tools}
    </div>
  )
}
