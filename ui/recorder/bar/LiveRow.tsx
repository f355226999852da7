import { useEffect, useState } from 'react'
import type { LiveStat, recorderBar } from '../../../bridge/recorder'
import type { Api } from '../../../bridge/request'
import { formatNumber } from '../../common/numbers'
import { platformOf } from '../platforms'

const LEAST_SPEED = 0.96
/** One slow moment means nothing. */
const MOST_SLOW = 3

interface Line {
  slow: number
  stat: LiveStat | null
}

function lineText({ slow, stat }: Line): string {
  if (!stat) return 'Đang kết nối máy chủ…'
  const state = slow < MOST_SLOW ? '🟢 Ổn định' : '🟠 Không kịp, nên phát 720p'
  return `${formatNumber(stat.kbps / 1000, 1)} Mbps · ${state}`
}

/** How the stream goes, as its sender tells. */
export function useLiveLine(shell: Api<typeof recorderBar>): string {
  const [line, setLine] = useState<Line>({ slow: 0, stat: null })
  useEffect(
    () =>
      shell.onLiveStat((stat) =>
        setLine(({ slow }) => ({ stat, slow: stat.speed < LEAST_SPEED ? slow + 1 : 0 })),
      ),
    [shell],
  )
  return lineText(line)
}

export const LiveBadge = ({ platform }: { platform: string }) => (
  <b className="recorder-live">TRỰC TIẾP · {platformOf(platform).name}</b>
)
