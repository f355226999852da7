import { agree } from '../common/ask'
import { formatMoment } from '../common/dates'
import { IconButton } from '../common/IconButton'
import { notify } from '../common/notice'
import { reasonOf } from '../common/reason'
import { deleteSim, useLibraryFault, useSims } from './library'
import { readSimMeta } from './page'
import type { SimRecord } from './simulation'

async function remove({ id, title }: SimRecord): Promise<void> {
  const isSure = await agree({
    title: 'Xóa mô phỏng',
    text: `Xóa mô phỏng “${title}” khỏi thư viện?`,
    yes: 'Xóa',
    isLoss: true,
  })
  if (isSure) await deleteSim(id).catch((error) => notify(reasonOf(error, 'Chưa xóa được mô phỏng.')))
}

const about = ({ builtin, html, at }: SimRecord) =>
  [readSimMeta(html).kien_thuc, !builtin && formatMoment(at)].filter(Boolean).join(' · ')

/** All that can be shown at once, without a network. */
export function SimList({ onOpen }: { onOpen: (sim: SimRecord) => void }) {
  const sims = useSims()
  const fault = useLibraryFault()
  return (
    <section>
      <h3>Thư viện mô phỏng</h3>
      <p className="hint">Mở là chạy, không cần mạng.</p>
      {fault && (
        <p className="error" role="alert">
          {fault}
        </p>
      )}
      <ul className="sim-library">
        {sims.map((sim) => (
          <li key={sim.id}>
            <button type="button" onClick={() => onOpen(sim)}>
              <small>{about(sim)}</small>
              <strong>{sim.title}</strong>
              <span className="sim-open">▶ Mở</span>
            </button>
            {!sim.builtin && <IconButton icon="trash" title="Xóa" onClick={() => remove(sim)} />}
          </li>
        ))}
      </ul>
    </section>
  )
}
