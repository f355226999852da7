/** Test files run side by side in one browser: each gets databases of its own. */
export {}

const own = ` ${crypto.randomUUID()}`
const { open, deleteDatabase } = IDBFactory.prototype
IDBFactory.prototype.open = function (name, version) {
  return open.call(this, name + own, version)
}
IDBFactory.prototype.deleteDatabase = function (name) {
  return deleteDatabase.call(this, name + own)
}
