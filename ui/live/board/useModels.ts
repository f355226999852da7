import { useMemo, useState } from 'react'
import type { IconName } from '../../common/Icon'
import type { ModelKind, ShownModel } from '../../science/models/ModelWindow'
import type { QuestionCard } from '../cards/lesson'
import { type Lesson, modelOfLesson, modelsOfQuestion } from '../cards/models'
import type { MenuGroup } from './Bar'

type Open = { own: ModelKind } | { chosen: (lesson: Lesson) => ShownModel }

const OWN_BUTTONS: Partial<Record<ModelKind, [icon: IconName, name: string, title: string]>> = {
  solid: ['solid', 'Xem 3D', 'Hình không gian của câu này – tự xoay 3D'],
}

/** The models that move before the class: those of the question on show, or one chosen from the menu. */
export function useModels(lesson: Lesson, card: QuestionCard | undefined, isScience: boolean) {
  const [open, setOpen] = useState<Open | null>(null)
  const own = useMemo(
    () => (card ? modelsOfQuestion(lesson, card, isScience) : []),
    [lesson, card, isScience],
  )
  const chosen = useMemo(() => open && 'chosen' in open && open.chosen(lesson), [open, lesson])
  const ofQuestion = open && 'own' in open && own.find(({ kind }) => kind === open.own)
  // The next question may have none.
  if (open && !chosen && !ofQuestion) setOpen(null)

  const choose = (icon: IconName, name: string, make: (lesson: Lesson) => ShownModel) => ({
    icon,
    name,
    run: () => setOpen({ chosen: make }),
  })
  const menu: MenuGroup[] = isScience
    ? []
    : [
        {
          entries: [
            choose('solid', 'Hình không gian xoay 3D', modelOfLesson.solid),
            choose('graph', 'Đồ thị động (tham số, tiếp tuyến, tích phân)', modelOfLesson.graph),
            choose('unitCircle', 'Đường tròn lượng giác động', modelOfLesson.circle),
          ],
        },
      ]
  return {
    shown: chosen || ofQuestion || null,
    isOwn: Boolean(ofQuestion),
    menu,
    buttons: own.map(({ kind }) => {
      const [icon, name, title] = OWN_BUTTONS[kind]!
      return { icon, name, title, run: () => setOpen({ own: kind }) }
    }),
    close: () => setOpen(null),
  }
}
