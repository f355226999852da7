import { afterEach, expect, test } from 'vitest'
import { platformApi } from '../../shell/platformApi'
import { renderLatexDocument } from '../read/renderLatexDocument'
import { readBeside } from './beside'

const { readBytes } = platformApi
afterEach(() => {
  platformApi.readBytes = readBytes
})

test('a source gets its chapters, macros and pictures from its own folder, and from nowhere else', async () => {
  const canvas = document.createElement('canvas')
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve))
  const files: Record<string, string | Blob> = {
    'C:\\de\\data/cau.tex': '\\begin{ex}Tính $\\luc$ \\includegraphics{do-thi}\\end{ex}\\input{main}',
    'C:\\de\\rieng.sty': '\\newcommand{\\luc}{F_1}\\newcommand{\\section}{hỏng}',
    'C:\\de\\figs/do-thi.png': picture!,
  }
  const asked: string[] = []
  platformApi.readBytes = async (path) => {
    asked.push(path)
    return files[path] ? new Uint8Array(await new Response(files[path]).arrayBuffer()) : null
  }
  const source =
    '\\usepackage{tikz,rieng}\\graphicspath{{figs/}}\\begin{document}\\section{Đề}\\input{data/cau}' +
    '\\input{../../mat}\\input{//may/chu}\\includegraphics{C:/anh.png}\\end{document}'
  const { texts, pictures } = await readBeside('C:\\de\\main.tex', source)
  expect(Object.keys(pictures)).toEqual(['do-thi'])
  expect(asked.every((path) => /^C:\\de\\[\w-]+(?:\/[\w-]+)?\.\w+$/.test(path))).toBe(true)

  const { html } = renderLatexDocument(source, {
    showAnswers: false,
    showSolutions: false,
    images: pictures,
    texts,
  })
  expect(html).toMatch(/<h2.*Đề<\/h2>.*Câu 1\..*F_1<\/annotation>.*<img class="tx-img"/s)
  expect(html).toContain('📄 ../../mat')
})

test('a chapter in a folder of its own has the commands and pictures of its book', async () => {
  const canvas = document.createElement('canvas')
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve))
  const files: Record<string, string | Blob> = {
    '/sach/main.tex': '\\graphicspath{{hinh/}}\\newcommand{\\luc}{F_1}\\begin{document}\\end{document}',
    '/sach/hinh/do-thi.png': picture!,
  }
  platformApi.readBytes = async (path) =>
    files[path] ? new Uint8Array(await new Response(files[path]).arrayBuffer()) : null
  const source =
    '\\documentclass[../main.tex]{subfiles}\\begin{document}$\\luc$ \\includegraphics{do-thi}\\end{document}'
  const { texts, pictures } = await readBeside('/sach/chuong/c1.tex', source)
  const options = { showAnswers: false, showSolutions: false, images: pictures, texts }
  expect(renderLatexDocument(source, options).html).toMatch(/F_1<\/annotation>.*<img class="tx-img"/s)
})
