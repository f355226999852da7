import type { FeatureFlags } from '../shell/roles'

const STARTERS: readonly { text: string; feature?: keyof FeatureFlags }[] = [
  { text: 'soạn 20 câu trắc nghiệm tích phân lớp 12', feature: 'bank' },
  { text: 'tạo đề cương ôn tập học kì 1', feature: 'bank' },
  { text: 'bảng biến thiên y=x^3-3x+2', feature: 'mathModels' },
  { text: 'cho học sinh thi online', feature: 'online' },
  { text: 'viết công văn ở đâu', feature: 'office' },
  { text: 'ghi quỹ lớp ở đâu', feature: 'office' },
  { text: 'giải x^2-5x+6=0' },
  { text: 'điểm danh học sinh ở đâu', feature: 'teacher' },
  { text: 'làm sao xuất file Word' },
]
const MOST = 6

/** To begin with: each role sees what it has an answer to. */
export const starters = (feat: FeatureFlags): string[] =>
  STARTERS.filter(({ feature }) => !feature || feat[feature])
    .slice(0, MOST)
    .map(({ text }) => text)
