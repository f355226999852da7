import { request } from './request'

/** What every page of ours may ask. */
export const faults = {
  /** Writes down what `describeFault` tells of a fault of the page. */
  keepFault: request<[told: string], boolean>('faults:keep'),
}
