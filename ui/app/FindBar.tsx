import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { Icon } from '../common/Icon'
import { notify } from '../common/notice'
import { useApp, useAppState } from './context'
import { findMatches, goToMatch, type Match, replaceMatches, showMatches } from './text/find'

/** What was looked for last. */
let latest = ''

export function FindBar() {
  const mode = useAppState((state) => state.find)
  return mode && <OpenFindBar key={mode} replacing={mode === 'replace'} />
}

function OpenFindBar({ replacing }: { replacing: boolean }) {
  const { editor, state } = useApp()
  const [text, setText] = useState(() => {
    const { from, to } = editor.state.selection
    return (to - from < 100 && editor.state.doc.textBetween(from, to)) || latest
  })
  const [other, setOther] = useState('')
  const [found, setFound] = useState({ count: 0, current: -1 })
  const input = useRef<HTMLInputElement>(null)

  /** Looks anew each time, since the text may have changed. */
  const search = (wanted: string): Match[] => {
    latest = wanted
    const matches = findMatches(editor.state.doc, wanted)
    showMatches(editor, matches)
    setFound({ count: matches.length, current: -1 })
    return matches
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when it opens
  useEffect(() => {
    search(text)
    input.current?.select()
    return () => showMatches(editor, [])
  }, [])
  const go = (step: 1 | -1) => {
    const matches = search(text)
    setFound({ count: matches.length, current: goToMatch(editor, matches, step) })
  }
  const replaceOne = () => {
    const { from, to } = editor.state.selection
    const here = search(text).filter((match) => match.from === from && match.to === to)
    replaceMatches(editor, here, other)
    go(1)
  }
  const replaceAll = () => {
    const matches = search(text)
    replaceMatches(editor, matches, other)
    notify(matches.length ? `Đã thay ${matches.length} chỗ.` : 'Không tìm thấy chỗ nào để thay.')
    search(text)
  }
  const close = () => {
    state.set({ find: null })
    editor.view.focus()
  }
  const keyDown = (event: KeyboardEvent) => {
    if (event.key === 'Escape') close()
    if (event.key === 'Enter' && event.target instanceof HTMLInputElement) {
      event.preventDefault()
      if (event.target === input.current) go(event.shiftKey ? -1 : 1)
      else replaceOne()
    }
  }

  return (
    <search className="find-bar ui" onKeyDown={keyDown}>
      <div>
        <input
          ref={input}
          aria-label="Chữ cần tìm"
          placeholder="Chữ cần tìm"
          value={text}
          onChange={({ target }) => {
            setText(target.value)
            search(target.value)
          }}
        />
        <span className="hint" role="status">
          {!text
            ? ''
            : !found.count
              ? 'Không thấy'
              : found.current < 0
                ? `${found.count} chỗ`
                : `${found.current + 1}/${found.count}`}
        </span>
        {/* These have keys of their own; Tab goes on to what the text is replaced by. */}
        <button
          type="button"
          tabIndex={-1}
          className="plain small"
          title="Chỗ trước (Shift+Enter)"
          onClick={() => go(-1)}
        >
          <Icon name="up" size={18} />
        </button>
        <button
          type="button"
          tabIndex={-1}
          className="plain small"
          title="Chỗ sau (Enter)"
          onClick={() => go(1)}
        >
          <Icon name="down" size={18} />
        </button>
        <button type="button" tabIndex={-1} className="plain small" title="Đóng (Esc)" onClick={close}>
          <Icon name="close" size={18} />
        </button>
      </div>
      {replacing && (
        <div>
          <input
            aria-label="Thay bằng"
            placeholder="Thay bằng"
            value={other}
            onChange={({ target }) => setOther(target.value)}
          />
          <button
            type="button"
            title="Thay chỗ đang chọn rồi đến chỗ sau (Enter)"
            disabled={!text}
            onClick={replaceOne}
          >
            Thay
          </button>
          <button type="button" title="Thay mọi chỗ trong tài liệu" disabled={!text} onClick={replaceAll}>
            Thay hết
          </button>
        </div>
      )}
    </search>
  )
}
