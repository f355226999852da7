import { useEffect, useState } from 'react'
import { Icon } from '../../common/Icon'

/** Opens the simulation of a slide; its name is there as soon as the library has been read. */
export function PinnedSim({ id, onOpen }: { id: string; onOpen: () => void }) {
  const [title, setTitle] = useState('Mô phỏng')
  useEffect(() => {
    import('../../simulations/library')
      .then(({ getSimById }) => getSimById(id))
      .then(
        (sim) => setTitle(sim?.title ?? 'Mô phỏng'),
        () => {},
      )
  }, [id])
  return (
    <div className="player-sim ui">
      <button type="button" title="Mở mô phỏng đã ghim ở trang này (M)" onClick={onOpen}>
        <Icon name="science" size={18} /> {title}
      </button>
    </div>
  )
}
