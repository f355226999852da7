interface Busy {
  name: string
  store: string
  ms: number
}

/** In the page: whoever writes into this store of a database now has to wait. */
export const keepDatabaseBusy = ({ name, store, ms }: Busy): Promise<void> =>
  new Promise((begun) => {
    const until = Date.now() + ms
    const request = indexedDB.open(name)
    request.onsuccess = () => {
      const records = request.result.transaction(store, 'readwrite').objectStore(store)
      const read = () => {
        if (Date.now() < until) records.get('').onsuccess = read
        begun()
      }
      read()
    }
  })
