import { request } from './request'

export const faults = {
  /** Writes down what `describeFault` tells of a fault of the page. */
  keepFault: request<[told: string], boolean>('faults:keep'),
}
