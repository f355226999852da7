/*
 * Holds which class, panel and pupil are in view and draws the tabs with the chosen panel below.
 * Panels get the means to change that view through a context, so one panel can open another for a
 * certain pupil or start an import. A book without classes shows the first steps instead, inside
 * the same context and drop place, so a list can be imported from there as well. A newly added
 * class is opened at its list.
 */
import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react'
import { moveWithArrows } from '../../common/arrows'
import { formatMoment } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { Tabs } from '../../common/Tabs'
import { readSetting, writeSetting } from '../../shell/settings'
import { classSizes, distinctClassNames, pupilsOf } from '../book/pupils'
import type { BookClass, ClassBook } from '../book/types'
import { FirstSteps } from './Guide'
import { ImportDialog } from './ImportDialog'
import { addClass, type ChosenList, chooseList } from './importing'
import { PANELS } from './panels'
import { type ClassScreen, ClassScreenContext, type PanelId, takeFocus } from './screen'

/**
 * The key under which the last class is remembered. With another key the screen would start at the
 * first class again.
 */
const CURRENT_CLASS = 'qor.hs.class'

/** Files are dropped anywhere in it. */
const DropPlace = ({ onFile, children }: { onFile: (file: File) => void; children: ReactNode }) => (
  // biome-ignore lint/a11y/noStaticElementInteractions: a button does the same
  <div
    className="drop-place"
    onDrop={(event) => {
      // Only the first of several files is taken; dropping something that isn't a file does
      // nothing.
      const [file] = event.dataTransfer.files
      if (file) onFile(file)
    }}
  >
    {children}
  </div>
)

interface ClassesProps {
  book: ClassBook
  first?: PanelId
  onDocument: (html: string) => void
  onPhone: () => void
}

/** The classes with their panels. */
export function Classes({ book, first = 'ds', onDocument, onPhone }: ClassesProps) {
  const [wanted, setWanted] = useState(() => readSetting(CURRENT_CLASS) ?? '')
  // The prop only gives the starting panel; a later change of it doesn't move the teacher
  // elsewhere.
  const [panel, setPanel] = useState(first)
  const [pupil, setPupil] = useState('')
  // The remembered class may have been removed, in which case the first one stands in. Only an
  // empty book leaves cls undefined.
  const cls = book.classes.find(({ id }) => id === wanted) ?? book.classes[0]
  const current = cls?.id ?? ''
  useEffect(() => {
    // An empty book writes nothing, so the remembered id isn't overwritten with an empty one.
    if (current) writeSetting(CURRENT_CLASS, current)
  }, [current])
  const pupils = useMemo(() => pupilsOf(book, current), [book, current])

  const [chosen, setChosen] = useState<ChosenList | null>(null)
  const showList = useCallback((id: string) => {
    setWanted(id)
    setPanel('ds')
  }, [])
  // Serves both a dropped file and a call without one. The import dialog is open as long as a
  // chosen list is held.
  const importList = useCallback(async (file?: File) => setChosen(await chooseList(file)), [])
  const importing = chosen && (
    <ImportDialog cls={cls} chosen={chosen} onClose={() => setChosen(null)} onShow={showList} />
  )

  const screen = useMemo(
    (): ClassScreen => ({
      pupil,
      importList,
      showClass: setWanted,
      // Called without a pupil, as when a panel tab is clicked, it clears the pupil of an earlier
      // call, so the new panel doesn't open on someone chosen before.
      showPanel(id, pupil = '') {
        setPupil(pupil)
        setPanel(id)
      },
      openPhone: onPhone,
      openDocument: onDocument,
    }),
    [pupil, importList, onPhone, onDocument],
  )
  if (!cls)
    return (
      <ClassScreenContext value={screen}>
        <DropPlace onFile={importList}>
          <FirstSteps />
        </DropPlace>
        {importing}
      </ClassScreenContext>
    )

  // An id that no panel has falls back to the first panel.
  const { component: Panel } = PANELS.find(({ id }) => id === panel) ?? PANELS[0]
  return (
    <ClassScreenContext value={screen}>
      <DropPlace onFile={importList}>
        <ClassTabs book={book} current={current} onChoose={setWanted} onAdded={showList} />
        <div className="panel-tabs">
          <Tabs label="Phần của sổ lớp" tabs={PANELS} open={panel} onOpen={screen.showPanel} />
          <span className="hint">{describe(cls, pupils.length, book.settings.lastPull)}</span>
        </div>
        <Panel cls={cls} pupils={pupils} />
      </DropPlace>
      {importing}
    </ClassScreenContext>
  )
}

/**
 * Empty parts drop out: year 2026-2027, 35 pupils and no pull yet give "2026-2027 · 35 học sinh".
 */
const describe = ({ year }: BookClass, pupils: number, lastPull = 0): string =>
  [year, `${pupils} học sinh`, lastPull && `lấy điểm ${formatMoment(lastPull)}`].filter(Boolean).join(' · ')

interface ClassTabsProps {
  book: ClassBook
  current: string
  onChoose: (id: string) => void
  onAdded: (id: string) => void
}

function ClassTabs({ book, current, onChoose, onAdded }: ClassTabsProps) {
  // Keeps the class that was current at the first render, so focus is taken by that tab alone and
  // doesn't jump when another class is chosen.
  const [first] = useState(current)
  const sizeOf = classSizes(book)
  return (
    <div className="class-tabs">
      <div role="tablist" aria-label="Lớp" onKeyDown={moveWithArrows}>
        {[...distinctClassNames(book)].map(([id, name]) => (
          <button
            key={id}
            type="button"
            role="tab"
            ref={id === first ? takeFocus : undefined}
            aria-selected={id === current}
            tabIndex={id === current ? 0 : -1}
            onClick={() => onChoose(id)}
          >
            {name} <small>{sizeOf(id)}</small>
          </button>
        ))}
      </div>
      <button
        type="button"
        className="plain"
        title="Thêm lớp"
        onClick={async () => {
          const id = await addClass()
          // Without an id no class was added, and the view stays as it is.
          if (id) onAdded(id)
        }}
      >
        <Icon name="plus" size={16} /> Lớp
      </button>
    </div>
  )
}
