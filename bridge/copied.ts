import { request } from './request'

export const copied = {
  /**
   * Lays the pictures of a copied text where other programs can read them, in place of those before; answers their
   * addresses. Word shows no pictures that stand in the text itself.
   */
  layPictures: request<[pictures: Uint8Array[]], string[]>('copied:pictures'),
}
