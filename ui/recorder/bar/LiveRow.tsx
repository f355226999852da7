import { useEffect, useState } from 'react'
import { LATE, type LiveStat, type recorderBar } from '../../../bridge/recorder'
import type { Api } from '../../../bridge/request'
import { formatNumber } from '../../common/numbers'
import { platformOf } from '../platforms'

function lineText({ kbps, behind, ended }: LiveStat): string {
  if (ended) return '🔴 Đã ngắt phát trực tiếp. Video vẫn đang được lưu trên máy.'
  const state = behind < LATE ? '🟢 Ổn định' : `🟠 Trễ ${Math.round(behind)} giây, tắt bớt phần mềm khác`
  return `${formatNumber(kbps / 1000, 1)} Mbps · ${state}`
}

/** How the stream goes, as its sender tells. */
export function useLiveLine(shell: Api<typeof recorderBar>): string {
  const [line, setLine] = useState('Đang kết nối máy chủ…')
  useEffect(() => shell.onLiveStat((stat) => setLine(lineText(stat))), [shell])
  return line
}

export const LiveBadge = ({ platform }: { platform: string }) => (
  <b className="recorder-live">TRỰC TIẾP · {platformOf(platform).name}</b>
)
