import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { wordFile } from '../ui/word/read/testing/wordFile'

const run = (text: string) => `<w:r><w:t xml:space="preserve">${text}</w:t></w:r>`
const letters = (text: string) => `<m:r><m:t>${text}</m:t></m:r>`
const formula = (content: string) => `<m:oMath>${content}</m:oMath>`
const fraction = (above: string, below: string) =>
  `<m:f><m:num>${letters(above)}</m:num><m:den>${letters(below)}</m:den></m:f>`
const paragraph = (...runs: string[]) => `<w:p>${runs.join('')}</w:p>`

function question(exam: number, number: number): string {
  const a = exam * 50 + number
  const options = [a, a + 1, a + 2, a + 3].map((value, i) =>
    paragraph(run(`${'ABCD'[i]}. `), formula(fraction(`x+${value}`, `${(value % 9) + 2}`))),
  )
  return [
    paragraph(
      run(`Câu ${number}. Cho hàm số `),
      formula(letters('f(x)=') + fraction(`${a}x+1`, `x-${number}`)),
      run(' có đồ thị như hình vẽ bên. Đường tiệm cận ngang của đồ thị hàm số đã cho là đường thẳng nào?'),
    ),
    ...options,
    paragraph(run('Lời giải')),
    paragraph(
      run('Ta có giới hạn của hàm số khi x tiến ra vô cực bằng '),
      formula(fraction(`${a}`, '1')),
      run('.'),
    ),
    paragraph(run(`Vậy đáp án đúng là ${'ABCD'[a % 4]}. Chọn ${'ABCD'[a % 4]}`)),
  ].join('')
}

/** Word files full of questions with their formulas and solutions; their paths. */
export async function writeExams(folder: string, count: number, questions = 50): Promise<string[]> {
  await mkdir(folder, { recursive: true })
  const paths: string[] = []
  for (let exam = 0; exam < count; exam++) {
    const body = Array.from({ length: questions }, (_, i) => question(exam, i + 1)).join('')
    const path = join(folder, `Đề số ${exam + 1}.docx`)
    await writeFile(path, wordFile(body))
    paths.push(path)
  }
  return paths
}
