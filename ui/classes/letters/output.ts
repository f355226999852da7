import { breather } from '../../common/breathe'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { platformApi } from '../../shell/platformApi'
import { asLongWork, type Step, showShare } from './longWork'
import { fitPage, layingOut, printedLetters } from './pages'
import { letterPicture, picturePdf } from './pictures'

/** What the letters are, and how their file is to be named. */
export interface Letters {
  name: string
  isAcross?: boolean
  count: number
  /** Written one by one, so that the window answers while there are many. */
  letter(i: number): string
}

const AT_ONCE = 40
/** Of the time that letters take until they are printed. */
const WRITING = 0.2

/** The letters as they go to the printer, each no longer than it must be. */
const copiesOf = ({ count, letter, isAcross }: Letters, step: Step): Promise<Uint8Array[]> =>
  layingOut(async (layOut) => {
    const encoder = new TextEncoder()
    const breathe = breather()
    const copies: Uint8Array[] = []
    for (let first = 0; first < count; first += AT_ONCE) {
      step(`Đang viết thư: ${first}/${count}`, (WRITING * first) / count)
      const letters: string[] = []
      for (let i = first; i < Math.min(first + AT_ONCE, count); i++) {
        const page = layOut(letter(i))
        fitPage(page)
        letters.push(page.outerHTML)
        await breathe()
      }
      copies.push(encoder.encode(printedLetters(letters, isAcross)))
    }
    return copies
  })

/** Does the work, tells how it went, and answers whether it did. */
export async function telling(work: Promise<unknown>, doing: string, done: string): Promise<void> {
  notify(doing, work)
  try {
    if (await work) notify(done)
  } catch (error) {
    notify(reasonOf(error, 'Chưa làm được. Thầy/cô thử lại.'))
  }
}

/** Work on letters; that for many pupils shows how far it is, and can be stopped. */
const making = (
  { count }: Letters,
  work: (step: Step) => Promise<unknown>,
  doing: string,
  done: string,
): Promise<void> => (count > 1 ? telling(asLongWork(work), '', done) : telling(work(showShare), doing, done))

/** Tells how many are printed while the shell does its work. */
function tellingPrinted<Result>({ count }: Letters, work: Promise<Result>): Promise<Result> {
  const forget = platformApi.onPrinted?.((copies) => {
    const done = Math.min(count, copies * AT_ONCE)
    showShare(`Đang tạo trang in: ${done}/${count}`, WRITING + ((1 - WRITING) * done) / count)
  })
  return work.finally(forget)
}

export const printLetters = (letters: Letters): Promise<void> =>
  making(
    letters,
    async (step) => tellingPrinted(letters, platformApi.print({ copy: await copiesOf(letters, step) })),
    'Đang chuẩn bị bản in…',
    '',
  )

async function pdfFile(letters: Letters, step: Step): Promise<string | null> {
  const { name: suggestedName, count, letter, isAcross = false } = letters
  // The engine prints real text beside the window; a browser lets no page do that.
  if (platformApi.openLink) {
    const copy = await copiesOf(letters, step)
    return tellingPrinted(letters, platformApi.exportPDF({ copy, suggestedName }))
  }
  const data = await picturePdf({ count, letter }, isAcross, (done) =>
    step(`Đang tạo file PDF: ${done}/${count}`, done / count),
  )
  return platformApi.saveBinary({ suggestedName, ext: 'pdf', filterName: 'PDF', data })
}

export const savePdf = (letters: Letters): Promise<void> =>
  making(
    letters,
    (step) => pdfFile(letters, step),
    'Đang tạo file PDF…',
    letters.count > 1 ? `Đã lưu PDF thông báo riêng cho ${letters.count} học sinh` : 'Đã lưu PDF',
  )

const bytesOf = async (blob: Blob) => new Uint8Array(await blob.arrayBuffer())

export const savePicture = ({ name: suggestedName, letter }: Letters): Promise<void> =>
  telling(
    letterPicture(letter(0))
      .then(bytesOf)
      .then((data) => platformApi.saveBinary({ suggestedName, ext: 'png', filterName: 'Ảnh PNG', data })),
    'Đang dựng ảnh…',
    'Đã lưu ảnh',
  )

/** A folder with a picture for each pupil, named so that the right parents get it. */
export const savePictures = (letters: Letters, names: readonly string[]): Promise<void> => {
  const { name, count, letter } = letters
  const draw = async (step: Step) => {
    const files: { name: string; data: Uint8Array }[] = []
    for (let i = 0; i < count; i++) {
      step(`Đang dựng ảnh: ${i}/${count}`, i / count)
      files.push({ name: `${names[i]}.png`, data: await bytesOf(await letterPicture(letter(i))) })
    }
    return platformApi.saveBundle({ folderName: name, files })
  }
  return making(letters, draw, 'Đang dựng ảnh…', `Đã lưu ${count} ảnh, mỗi học sinh một ảnh`)
}

export const copyPicture = ({ letter }: Letters): Promise<void> =>
  telling(
    // The engine takes the promise: a picture that comes later would no longer belong to the click.
    navigator.clipboard
      .write([new ClipboardItem({ 'image/png': letterPicture(letter(0)) })])
      .then(() => true),
    'Đang dựng ảnh…',
    'Đã sao chép ảnh. Mở Zalo và dán (Ctrl+V) để gửi phụ huynh',
  )

export const copyMessage = (text: string): Promise<void> =>
  telling(
    navigator.clipboard.writeText(text).then(() => true),
    '',
    'Đã sao chép tin nhắn, dán vào Zalo hoặc SMS',
  )
