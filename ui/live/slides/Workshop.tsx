import { useEffect, useRef, useState } from 'react'
import { notify } from '../../common/notice'
import { addMissingExams } from '../group/groupExams'
import { addMissingSets } from '../wheel/library'
import { Canvas } from './Canvas'
import { ContextBar } from './context/ContextBar'
import type { SlideDeck, SlideElement } from './deck'
import { EditorHeader } from './EditorHeader'
import { changedPlace, changeElement, copyOf, newSlide } from './editing'
import { type Order, orderInField, orderOf } from './editorKeys'
import { type LessonTool, LessonTools } from './LessonTools'
import { exportSlides } from './printSlides'
import { SlidePlayer } from './SlidePlayer'
import { SlideStrip } from './SlideStrip'
import { useLook } from './SlideView'
import { applyTheme, themeById } from './themes'
import { imageElement, pastedElement } from './tools/presets'
import { type Tab, ToolPanel } from './tools/ToolPanel'
import { useUploads } from './tools/useUploads'
import type { PresentedDocument, useDeck } from './useDeck'
import { useElementClipboard } from './useElementClipboard'
import { isInField, useKeys } from './useKeys'
import { useWorkshop } from './useWorkshop'
import './slideEditor.css'

export interface WorkshopProps {
  deck: SlideDeck
  work: Omit<ReturnType<typeof useDeck>, 'deck'>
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
const PASTED_BY = 20

/** Where the slides are changed, and from where they are shown. */
export function Workshop({
  document: source,
  title,
  hasWheel,
  onResults,
  onSave,
  onClose,
  deck,
  work,
}: WorkshopProps) {
  const { change, settle, read } = work
  const root = useRef<HTMLDivElement>(null)
  const shop = useWorkshop(deck, change)
  const { index, slide, element, go, add, onSlide } = shop
  const [tab, setTab] = useState<Tab | null>(innerWidth < NARROW ? null : 'design')
  const { uploads, upload, drop } = useUploads((picture) => add(imageElement(picture)))
  const [shownFrom, setShownFrom] = useState<number | null>(null)
  const [over, setOver] = useState<LessonTool | null>(null)
  const look = useLook(deck)
  const theme = themeById(deck.theme)

  // What the document brings along is at hand on this computer too.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as it was opened
  useEffect(() => {
    if (deck.exams) addMissingExams(deck.exams)
    if (deck.dobai) addMissingSets(deck.dobai).catch(() => {})
  }, [])

  const present = (from: 'start' | 'here') => {
    shop.write(null)
    setShownFrom(from === 'here' ? index : 0)
  }

  /** What comes back is seen. */
  const goBack = (step: (() => void) | undefined) =>
    step &&
    (() => {
      const before = read()
      step()
      const at = changedPlace(before, read(), index)
      if (at !== undefined) go(at)
    })
  const undo = goBack(work.undo)
  const redo = goBack(work.redo)

  const obey = (order: Order) => {
    switch (order.is) {
      case 'undo':
        return undo?.()
      case 'redo':
        return redo?.()
      case 'save':
        return onSave()
      case 'duplicate':
        return element ? shop.copy() : shop.copySlide()
      case 'delete':
        return shop.remove()
      case 'write':
        return shop.write(shop.selected)
      case 'leave':
        return element ? shop.select(null) : onClose()
      case 'present':
        return present(order.from)
      case 'turn':
        return go(Math.min(deck.slides.length - 1, index + order.by))
      case 'nudge':
        return shop.nudge(order.x, order.y)
    }
  }
  const refocus = useKeys(root, (event) => {
    const target = event.target as Element
    if (isInField(event)) {
      const order = target.closest('[popover]') ? undefined : orderInField(event)
      if (!order) return false
      // What was typed is taken over.
      refocus()
      if (order.is !== 'leave') obey(order)
      return true
    }
    const order = orderOf(event, element)
    // A button that has the focus is pressed.
    if (!order || (order.is === 'write' && target.matches('button'))) return false
    obey(order)
    // A letter is the first one of the new text.
    return order.is !== 'write' || event.key === 'Enter'
  })

  useElementClipboard(root, {
    chosen: element,
    onCut: shop.remove,
    onPaste: (copied) => {
      for (const each of copied) add(copyOf(each, PASTED_BY))
    },
    onFiles: upload,
    onText: (html, plain) => add(pastedElement(html, plain, theme)),
  })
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
  const addByTool = (added: SlideElement) => {
    add(added)
    // The next key is for what was added: Enter would add it once more.
    refocus()
  }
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
            setTimeout(refocus)
          }}
          onWheel={onWheel}
          onGroup={onGroup}
          isCovered={over !== null}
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
        onRebuild={async () => (await work.rebuild()) && go(0)}
        onPrint={() => exportSlides(read(), title)}
        onWheel={onWheel}
        onGroup={onGroup}
        onVideo={() => setOver('video')}
        onPresent={present}
        onClose={onClose}
      />
      <ToolPanel
        tab={tab}
        onTab={setTab}
        deck={deck}
        slide={slide}
        theme={theme}
        element={element}
        uploads={uploads}
        onTheme={({ id, name }) => {
          change((now) => applyTheme(now, id))
          notify(`Đã áp dụng chủ đề “${name}”.`)
        }}
        onLayout={(layout) => shop.insertSlide(newSlide(layout, theme))}
        onAdd={addByTool}
        onElement={shop.changeChosen}
        onSlide={(patch, gesture) => onSlide((now) => ({ ...now, ...patch }), gesture)}
        onAllSlides={(patch) =>
          change((now) => ({ ...now, slides: now.slides.map((each) => ({ ...each, ...patch })) }))
        }
        onUpload={upload}
        onPicture={(picture) => addByTool(imageElement(picture))}
      />
      <main>
        <ContextBar
          element={element}
          slide={slide}
          theme={theme}
          onStyle={shop.style}
          onElement={shop.changeChosen}
          onLayer={shop.layer}
          onCopy={shop.copy}
          onDelete={shop.remove}
          onEffects={() => setTab('effects')}
          onGround={() => setTab('ground')}
        />
        <Canvas
          slide={slide}
          look={look}
          no={index + 1}
          total={deck.slides.length}
          selected={shop.selected}
          edited={shop.edited}
          onSelect={(id) => {
            shop.select(id)
            if (id !== shop.edited) refocus()
          }}
          onOpen={({ id, type }) => {
            if (type === 'text') shop.write(id)
            else if (type === 'math') setTab('math')
            else if (type === 'doc')
              notify('Nội dung này lấy từ bài soạn. Thầy/cô sửa trong bài soạn rồi bấm “Lấy lại”.')
          }}
          onChange={(next) => onSlide((now) => changeElement(now, next.id, next))}
          onText={shop.takeText}
        />
        <SlideStrip
          slides={deck.slides}
          look={look}
          index={index}
          onGo={go}
          onCopy={shop.copySlide}
          onDelete={shop.removeSlide}
          onAdd={() => shop.insertSlide(newSlide('content', theme))}
          onMove={shop.moveSlide}
        />
      </main>
      {tools}
    </div>
  )
}
