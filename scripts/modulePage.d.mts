export interface ModulePage {
  /** Calls an exported function of a module, named by its path in the project. */
  call(module: string, name: string, ...args: unknown[]): Promise<unknown>
  close(): Promise<void>
}

export function openModulePage(engine?: string): Promise<ModulePage>
