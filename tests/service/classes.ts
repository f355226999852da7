import type { ClassPage, PhoneOperation, PhoneSnapshot } from '../../ui/service/classActions'
import type { StandIn } from './standIn'

type Done = PhoneOperation extends infer One ? (One extends PhoneOperation ? Omit<One, 'id'> : never) : never

/** Operations get their numbers here, and are told again and again until they are acknowledged. */
class Waiting {
  private last = 0
  all: PhoneOperation[] = []

  add(done: Done): void {
    this.all.push({ ...done, id: ++this.last } as PhoneOperation)
  }

  after(ack: number): PhoneOperation[] {
    this.all = this.all.filter(({ id }) => id > ack)
    return this.all
  }
}

/** What the service keeps of one teacher's classes. */
export interface ClassService {
  page: ClassPage | null
  phone: PhoneSnapshot | null
  /** What was done on the phone, and what parents have paid. */
  onPhone: Waiting
  paid: Waiting
}

/** Adds the parents' page and the teacher's phone to the stand-in. */
export function addClasses(standIn: StandIn): ClassService {
  const kept: ClassService = { page: null, phone: null, onPhone: new Waiting(), paid: new Waiting() }
  const pageUrl = `${standIn.address}/tra-cuu/Lop7xK2`
  let devices: { label: string; last: number }[] = []
  Object.assign(standIn.actions, {
    'tc-publish'({ data }) {
      kept.page = data
      return { url: pageUrl, students: data.students.length }
    },
    'tc-off'() {
      kept.page = null
      return {}
    },
    'tc-ws-push': ({ sheets }) => ({ n: sheets.length }),
    'gv-link'({ label }) {
      devices.push({ label, last: 0 })
      return { url: `${standIn.address}/gv/Abc9${devices.length}` }
    },
    'gv-unlink'() {
      kept.phone = null
      kept.onPhone = new Waiting()
      devices = []
      return {}
    },
    'gv-sync'({ data, ack }) {
      if (!devices.length) return { ok: false, error: 'Điện thoại chưa kết nối.' }
      kept.phone = data
      return { devices, ops: kept.onPhone.after(ack), tc: kept.page && { url: pageUrl } }
    },
    'hp-pull': ({ ack }) => ({ ops: kept.paid.after(ack) }),
  } satisfies StandIn['actions'])
  return kept
}
