import { op, type Id } from '../client';
import type { Page } from '../page';
import type { DemandAddRequest, DemandPageRequest, DemandSheet } from './records';

export const demandController = {
  /** Answers the new sheet as a list of one. */
  add: op<(request: DemandAddRequest) => Pick<DemandSheet, 'id'>[]>('POST', '/demand/add'),
  page: op<(request: DemandPageRequest) => Page<DemandSheet>>('POST', '/demand'),
  findById: op<(id: Id) => DemandSheet>('GET', '/demand/{id}'),
};
