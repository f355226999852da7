import { useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { Tabs } from '../../common/Tabs'
import { Formula } from '../../editor/math/Formula'
import { TEMPLATE_KEYS } from '../../editor/math/fieldTyping'
import { expandShortcuts, SHORTCUTS } from '../../editor/math/shortcuts'
import { LESSON_KEYS } from '../../live/lessonKeys'
import { COMMAND_GROUPS } from '../commands'
import { isFor } from '../commands/command'
import { useFeatures } from '../context'

const mathGroups = [...new Set(SHORTCUTS.map(({ group }) => group))].map((name) => ({
  name,
  shortcuts: SHORTCUTS.filter(({ group }) => group === name),
}))

const PAGES = [
  { id: 'math', title: 'Gõ tắt ký hiệu Toán' },
  { id: 'keys', title: 'Phím tắt' },
] as const

export default function ShortcutGuide({ onClose }: { onClose: () => void }) {
  const [page, setPage] = useState<'math' | 'keys'>('math')
  const features = useFeatures()
  const keys = COMMAND_GROUPS.map(({ name, commands }) => ({
    name,
    commands: commands.filter((command) => command.key && isFor(command, features)),
  })).filter(({ commands }) => commands.length)
  const inFormulas = TEMPLATE_KEYS.map((key) => ({ ...key, id: key.code }))
  const inLessons = (features.live ? LESSON_KEYS : []).map(({ name, keys }) => ({
    name,
    commands: keys.flatMap(({ key, name: title }) => (key ? [{ id: key, title, key }] : [])),
  }))
  return (
    <Dialog title="Bảng phím tắt và gõ tắt" width={880} onClose={onClose} className="guide">
      <Tabs label="Phần của bảng" tabs={PAGES} open={page} onOpen={setPage} />
      <p className="hint">
        {page === 'math'
          ? 'Gõ như cột trái rồi bấm phím cách, ngay trong bài hoặc trong ô công thức.'
          : 'F10 đưa bàn phím lên thanh công cụ; mũi tên để đi, Enter để chọn, Esc để trở lại bài.'}
      </p>
      <div className="guide-columns">
        {page === 'keys' &&
          [...keys, { name: 'Trong ô công thức', commands: inFormulas }, ...inLessons].map(
            ({ name, commands }) => (
              <section key={name}>
                <h3>{name}</h3>
                {commands.map(({ id, title, key }) => (
                  <div key={id}>
                    <kbd>{key}</kbd>
                    <span>{title}</span>
                  </div>
                ))}
              </section>
            ),
          )}
        {page === 'math' &&
          mathGroups.map(({ name, shortcuts }) => (
            <section key={name}>
              <h3>{name}</h3>
              {shortcuts.map(({ ex, desc }) => (
                <div key={ex}>
                  <kbd>{ex}</kbd>
                  <span>{desc}</span>
                  <Formula latex={expandShortcuts(ex)} />
                </div>
              ))}
            </section>
          ))}
      </div>
    </Dialog>
  )
}
