/** Test files run side by side in one browser: each gets databases, settings and locks of its own. */
export {}

const own = ` ${crypto.randomUUID()}`
const { open, deleteDatabase } = IDBFactory.prototype
IDBFactory.prototype.open = function (name, version) {
  return open.call(this, name + own, version)
}
IDBFactory.prototype.deleteDatabase = function (name) {
  return deleteDatabase.call(this, name + own)
}
const { request } = LockManager.prototype
LockManager.prototype.request = function (this: LockManager, name: string, ...rest: unknown[]) {
  return Reflect.apply(request, this, [name + own, ...rest])
} as typeof request

const ROOM = 5_000_000
const values = new Map<string, string>()
const settings: Storage = {
  get length() {
    return values.size
  },
  key: (place) => [...values.keys()][place] ?? null,
  getItem: (key) => values.get(key) ?? null,
  setItem(key, value) {
    const others = [...values].reduce(
      (size, [name, text]) => size + (name === key ? 0 : name.length + text.length),
      0,
    )
    if (others + key.length + String(value).length > ROOM) throw new DOMException('', 'QuotaExceededError')
    values.set(key, String(value))
  },
  removeItem: (key) => void values.delete(key),
  clear: () => values.clear(),
}
Object.defineProperty(window, 'localStorage', { value: settings })
