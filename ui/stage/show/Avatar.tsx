import { useState } from 'react'
import { late } from '../../common/late'
import { notify } from '../../common/notice'
import type { LessonStep } from '../script/types'
import type { TeacherId } from '../voice/voices'
import { actingOf } from './acting'
import { MascotAvatar } from './mascot/MascotAvatar'
import type { Show } from './playback'

const Teacher3D = late(() => import('./teacher3d/Teacher3D'))

interface AvatarProps {
  who: TeacherId
  look: '3d' | 'mascot'
  hasMask: boolean
  show: Show
  step: LessonStep | undefined
  isTyping: boolean
  level: () => number
}

/** The co-teacher in the look that was chosen, or drawn where the computer can't show the other. */
export function Avatar({ who, look, hasMask, show, step, isTyping, level }: AvatarProps) {
  const [is3d, set3d] = useState(look === '3d')
  const acting = actingOf(show, step, isTyping)
  const fail = () => {
    set3d(false)
    notify('Máy không chạy được nhân vật 3D – chuyển sang mascot vẽ.')
  }
  if (!is3d)
    return (
      <MascotAvatar
        who={who}
        emo={acting.emo}
        isTalking={acting.isTalking}
        isWriting={acting.act === 'write' || acting.act === 'type'}
        level={level}
      />
    )
  return <Teacher3D {...acting} who={who} hasMask={hasMask} level={level} onFail={fail} />
}
