import type { DBSchema } from 'idb'
import { openDatabase } from '../../common/database'
import type { EditorHtml } from '../../editor/document/types'
import type { LessonScript } from '../script/types'
import type { SpeechChunk } from '../voice/chunks'
import type { TeacherId, VoiceMode } from '../voice/voices'

/** A lesson as it is kept: what is taught, with which questions, by which voice. */
export interface SavedLesson {
  id: string
  title: string
  /** When it was last stored. */
  at: number
  voice: string
  mode: VoiceMode
  who?: TeacherId
  lesson: LessonScript
  /** The questions that it was made for; the script's `q` counts them from 1. */
  qhtml: EditorHtml[]
  /** Its last whole voice, whose audio lies beside the lessons. */
  chunks: SpeechChunk[]
}

export interface LessonAudio {
  key: string
  /** 16-bit mono samples as base64. */
  pcm: string
  rate: number
}

interface Lessons extends DBSchema {
  lessons: { key: string; value: SavedLesson }
  audio: { key: string; value: LessonAudio }
}

const database = openDatabase<Lessons>('qor-lessons', 1, {
  title: 'Bài giảng',
  upgrade(db) {
    db.createObjectStore('lessons', { keyPath: 'id' })
    db.createObjectStore('audio', { keyPath: 'key' })
  },
})

const withoutAudio = ({ pcm, ...chunk }: SpeechChunk): SpeechChunk => chunk

export const saveLesson = (saved: SavedLesson): Promise<unknown> =>
  database.transact(['lessons'], 'readwrite', async (transaction) =>
    transaction.objectStore('lessons').put({ ...saved, chunks: saved.chunks.map(withoutAudio) }),
  )

/** All of them, the newest first. */
export async function listSavedLessons(): Promise<SavedLesson[]> {
  const found = await database.transact(['lessons'], 'readonly', async (transaction) =>
    transaction.objectStore('lessons').getAll(),
  )
  return found.sort((a, b) => b.at - a.at)
}

/** Its audio stays, for its file or another lesson with the same words. */
export const deleteSavedLesson = (id: string): Promise<unknown> =>
  database.transact(['lessons'], 'readwrite', async (transaction) =>
    transaction.objectStore('lessons').delete(id),
  )

export const getLessonAudio = (key: string): Promise<LessonAudio | undefined> =>
  database.transact(['audio'], 'readonly', async (transaction) => transaction.objectStore('audio').get(key))

const put = (audio: LessonAudio) =>
  database.transact(['audio'], 'readwrite', async (transaction) =>
    transaction.objectStore('audio').put(audio),
  )

/** Audio that no lesson needs any more; of `needed` somebody is about to make use. */
const dropUnused = (needed: ReadonlySet<string>) =>
  database.transact(['lessons', 'audio'], 'readwrite', async (transaction) => {
    const lessons = await transaction.objectStore('lessons').getAll()
    const used = new Set(lessons.flatMap(({ chunks }) => chunks.map(({ key }) => key)))
    const audio = transaction.objectStore('audio')
    for (const key of await audio.getAllKeys())
      if (!used.has(key) && !needed.has(key)) await audio.delete(key)
  })

/** On a full disk what no lesson uses makes room for it. */
export async function putLessonAudio(
  key: string,
  pcm: string,
  rate: number,
  needed: ReadonlySet<string> = new Set(),
): Promise<void> {
  const audio = { key, pcm, rate }
  try {
    await put(audio)
  } catch (error) {
    await dropUnused(needed).catch(() => {
      throw error
    })
    await put(audio)
  }
}
