/** A lesson as the ministry's form has it (Công văn 5512, Phụ lục IV); texts may hold formulas between dollar signs. */
export interface LessonPlan {
  knowledge: string[]
  competences: string[]
  qualities: string[]
  /** What the teacher brings, and what the pupils. */
  equipment: string[]
  materials: string[]
  activities: Activity[]
  homework: string[]
}

export interface Activity {
  name: string
  aim: string
  content: string
  /** What pupils make: answers, a worksheet. */
  product: string
  /** What it should say: solutions, conclusions. */
  results: string
  /** One for each of `STEPS`. */
  steps: string[]
}

export const STEPS = [
  'Bước 1. Chuyển giao nhiệm vụ:',
  'Bước 2. Thực hiện nhiệm vụ:',
  'Bước 3. Báo cáo, thảo luận:',
  'Bước 4. Kết luận, nhận định:',
]
