import { request } from './request'

export const databases = {
  /** False when the disk is so full that writing into them would be dangerous. */
  hasRoom: request<[], boolean>('databases:room'),
  /**
   * Tells at the start which databases are there. When some are gone that were there before: the time of the copy that
   * still has them. Otherwise 0.
   */
  checkDatabases: request<[names: string[]], number>('databases:check'),
  /** Starts the program anew with the databases of that copy. */
  restoreDatabases: request<[], boolean>('databases:restore'),
}
