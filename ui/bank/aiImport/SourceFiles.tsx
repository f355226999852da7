import { useState } from 'react'
import { tell } from '../../common/ask'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { chooseFiles } from '../../shell/fileChooser'
import { aiImport, useAiImport } from './aiImport'
import { addSources } from './attachFigures'

/** Photos come in any format that the engine reads. */
const ACCEPT = '.pdf,application/pdf,image/*'

/** Takes files of the document, and tells which ones can't be read. */
export async function takeFiles(files: readonly File[]): Promise<void> {
  const faulty = await addSources(files)
  if (faulty.length)
    await tell(
      'Có file chưa mở được',
      `${faulty.join(', ')} không phải PDF hoặc ảnh, bị hỏng, hoặc có mật khẩu.`,
    )
}

interface OpenFilesProps {
  label: string
  isMain?: boolean
  /** Others have come; the last of them is the last source. */
  onOpen?: () => void
}

export function OpenFiles({ label, isMain = false, onOpen }: OpenFilesProps) {
  const [isOpening, setOpening] = useState(false)
  async function open() {
    const files = await chooseFiles({ accept: ACCEPT, multiple: true })
    setOpening(true)
    const before = aiImport.get().sources.length
    await takeFiles(files)
    setOpening(false)
    if (aiImport.get().sources.length > before) onOpen?.()
  }
  return (
    <button
      type="button"
      className={isMain ? 'primary' : ''}
      data-autofocus={isMain || undefined}
      disabled={isOpening}
      onClick={open}
    >
      {isOpening ? <span className="spinner" /> : <Icon name="open" size={18} />}{' '}
      {isOpening ? 'Đang mở…' : label}
    </button>
  )
}

export function SourceList() {
  const sources = useAiImport((state) => state.sources)
  return (
    <ul className="sources">
      {sources.map((source) => (
        <li key={source.name}>
          <Icon name={source.kind === 'pdf' ? 'pdf' : 'image'} size={18} />
          <span>{source.name}</span>
          {source.kind === 'pdf' && <small>{source.pages} trang</small>}
          <IconButton
            icon="close"
            title="Bỏ file này"
            onClick={() =>
              aiImport.set({ sources: aiImport.get().sources.filter((other) => other !== source) })
            }
          />
        </li>
      ))}
    </ul>
  )
}
