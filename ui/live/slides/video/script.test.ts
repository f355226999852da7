import { expect, test } from 'vitest'
import { readScript } from './script'

const PROMPT = '8-second video, 16:9, of a girl in a street market.'

test.each([
  [
    'as it was asked for, with marks of a chat',
    `CÂU HỎI GỢI MỞ (giáo viên hỏi sau video): Bao nhiêu?\n### CẢNH 1 – Chợ\n* **Lời dẫn:** Chào em\n* **Prompt (tiếng Anh):** \`${PROMPT}\`\n\nThầy có muốn tạo luôn cảnh 1 không?`,
  ],
  [
    'as data between other words',
    `Đây ạ:\n\`\`\`json\n${JSON.stringify({ hook: 'Bao nhiêu?', scenes: [{ title: 'Chợ', voice: 'Chào em', prompt: PROMPT }, { prompt: 'ngắn' }] })}\n\`\`\``,
  ],
])('a script is read %s', (_, reply) => {
  const scenes = [{ title: 'Chợ', voice: 'Chào em', prompt: PROMPT }]
  expect(readScript(reply)).toEqual({ hook: 'Bao nhiêu?', scenes })
})
