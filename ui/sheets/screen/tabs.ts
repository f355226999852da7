export const TABS = { print: '① In phiếu', keys: '② Đáp án', grade: '③ Chấm bài' }

export type GradingTab = keyof typeof TABS
