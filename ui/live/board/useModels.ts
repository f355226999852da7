import { useMemo, useState } from 'react'
import type { IconName } from '../../common/Icon'
import type { ModelKind, ShownModel } from '../../science/models/ModelWindow'
import { SCIENCE_SIMS, SIM_SUBJECTS, simNamed } from '../../science/models/sims/catalogue'
import type { QuestionCard } from '../cards/lesson'
import { type Lesson, modelOfLesson, modelsOfQuestion } from '../cards/models'
import type { MenuGroup } from './Bar'

type Open = { own: ModelKind } | { chosen: (lesson: Lesson) => ShownModel }

/** For what a question may have of its own. */
function buttonOf(model: ShownModel): { icon: IconName; name: string; title: string } {
  if (model.kind === 'sci')
    return {
      icon: simNamed(model.sims[0]).icon,
      name: 'Xem mô hình',
      title: 'Mô hình động phù hợp với câu này',
    }
  if (model.kind === 'mol')
    return { icon: 'molecule', name: 'Xem 3D', title: 'Mô hình phân tử 3D của chất trong câu này' }
  return { icon: 'solid', name: 'Xem 3D', title: 'Hình không gian của câu này – tự xoay 3D' }
}

/** The models that move before the class: those of the question on show, or one chosen from the menu. */
export function useModels(
  lesson: Lesson,
  card: QuestionCard | undefined,
  isScience: boolean,
  onLabPicture: () => void,
) {
  const [open, setOpen] = useState<Open | null>(null)
  const own = useMemo(
    () => (card ? modelsOfQuestion(lesson, card, isScience) : []),
    [lesson, card, isScience],
  )
  const chosen = useMemo(() => open && 'chosen' in open && open.chosen(lesson), [open, lesson])
  // A question without one only hides it until the next.
  const ofQuestion = open && 'own' in open && own.find(({ kind }) => kind === open.own)
  if (open && 'chosen' in open && !chosen) setOpen(null)

  const choose = (icon: IconName, name: string, make: (lesson: Lesson) => ShownModel) => ({
    icon,
    name,
    run: () => setOpen({ chosen: make }),
  })
  const groups: MenuGroup[] = isScience
    ? [
        {
          name: 'Hóa học',
          entries: [
            choose('molecule', 'Phân tử 3D', modelOfLesson.mol),
            { icon: 'science', name: 'Hình thí nghiệm – chèn lên bảng', run: onLabPicture },
          ],
        },
        ...SIM_SUBJECTS.map(([subject, name]) => ({
          name,
          entries: SCIENCE_SIMS.filter(({ s }) => s === subject).map((sim) =>
            choose(sim.icon, sim.name, () => ({ kind: 'sci', sims: [sim.id] })),
          ),
        })),
      ]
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
    menu: {
      title: isScience
        ? 'Mô hình động Lí – Hóa – Sinh'
        : 'Mô hình động: hình không gian xoay 3D, đồ thị kéo tham số, đường tròn lượng giác',
      isOpen: Boolean(chosen || ofQuestion),
      groups,
    },
    buttons: own.map((model) => ({ ...buttonOf(model), run: () => setOpen({ own: model.kind }) })),
    close: () => setOpen(null),
  }
}
