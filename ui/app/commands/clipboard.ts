import { paste } from '../text/pasting'
import type { Command } from './command'

/** The keys are the engine's own, and obeyed in every field. */
const own = { editorKey: true }

export const clipboard = {
  cut: {
    ...own,
    id: 'cut',
    title: 'Cắt',
    icon: 'cut',
    key: 'Ctrl+X',
    run: () => document.execCommand('cut'),
  },
  copy: {
    ...own,
    id: 'copy',
    title: 'Sao chép',
    icon: 'copy',
    key: 'Ctrl+C',
    run: () => document.execCommand('copy'),
  },
  paste: { ...own, id: 'paste', title: 'Dán', icon: 'paste', key: 'Ctrl+V', run: () => paste() },
  pasteText: {
    ...own,
    id: 'pasteText',
    title: 'Chỉ dán chữ, không kèm định dạng',
    key: 'Ctrl+Shift+V',
    run: () => paste('text/plain'),
  },
} satisfies Record<string, Command>
