import { useEffect, useState } from 'react'
import { LATE, type LiveStat, type recorderBar } from '../../../bridge/recorder'
import type { Api } from '../../../bridge/request'
import { formatNumber } from '../../common/numbers'
import { platformOf } from '../platforms'

function lineText({ kbps, behind, ended }: LiveStat): string {
  // All that it says doesn't fit here.
  if (ended) return `⚠ ${/^.*?(?=[.:])/.exec(ended)?.[0] ?? ended}. Máy vẫn ghi video.`
  const state = behind < LATE ? '🟢 Ổn định' : `🟠 Trễ ${Math.round(behind)} giây, tắt bớt phần mềm khác`
  return `${formatNumber(kbps / 1000, 1)} Mbps · ${state}`
}

/** How the stream goes, as its sender tells; nothing is as urgent as that it is late or over. */
export function useLiveLine(shell: Api<typeof recorderBar>) {
  const [stat, setStat] = useState<LiveStat | null>(null)
  useEffect(() => shell.onLiveStat(setStat), [shell])
  return {
    line: stat ? lineText(stat) : 'Đang kết nối máy chủ…',
    isOver: !!stat?.ended,
    isUrgent: !!stat && (!!stat.ended || stat.behind >= LATE),
  }
}

export const LiveBadge = ({ platform, isOver }: { platform: string; isOver: boolean }) => (
  <b className="recorder-live">
    {isOver ? 'ĐÃ NGẮT PHÁT' : 'TRỰC TIẾP'} · {platformOf(platform).name}
  </b>
)
