/*
 * Binds the customer's message list and push settings to HTTP requests. Each entry pairs a typed
 * signature with a method and a path template; an id argument fills the `{id}` of its template, a
 * request object travels as the body.
 */
import { op, type Id } from '../client';
import type {
  AppMessagePageResponse,
  DeviceToken,
  MessageQuery,
  PushCustomerEnableByIdResponse,
  PushSwitches,
  UmengPushConfigByIdResponse,
  UmengTokenAddResponse,
} from './records';

/**
 * A trailing underscore goes with DELETE and with no other method, as the operations test demands.
 */
export const messageController = {
  page: op<(request: MessageQuery) => AppMessagePageResponse>('POST', '/appMessage/page'),
  setMessageAllRead: op<() => unknown>('PUT', '/appMessage/setMessageAllRead'),
  setMessageRead: op<(id: Id) => unknown>('PUT', '/appMessage/setMessageRead/{id}'),
  deleteById_: op<(id: Id) => unknown>('DELETE', '/appMessage/delete/{id}'),
};

export const umengConfigController = {
  add: op<(request: DeviceToken) => UmengTokenAddResponse>('POST', '/umengConfig/addToken'),
  getConfigDetail: op<() => PushCustomerEnableByIdResponse>('GET', '/umengConfig/getConfigDetail'),
  getUmengConfig: op<() => UmengPushConfigByIdResponse>('GET', '/umengConfig/getKey'),
  /** Takes the one switch that changes. */
  modifyConfig: op<(request: PushSwitches) => unknown>('POST', '/umengConfig/modifyConfig'),
};
