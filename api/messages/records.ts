import type { Page, PageRequest } from '../page';

export const messageType = { promotion: 0, notice: 1 } as const;
export type MessageType = (typeof messageType)[keyof typeof messageType];

export interface AppMessageVO {
  appMessageId: string;
  customerId?: string;
  messageType: MessageType;
  messageTypeDetail?: number;
  title: string;
  content?: string;
  /** Empty: the page's own notice icon. */
  imgUrl?: string;
  /** 1 once read. */
  isRead: number;
  sendTime: string;
  routeName?: string;
  /** JSON text of a push payload, which alone tells where a tap leads. */
  routeParam?: string;
  joinId?: number;
}

/** Unread messages of both kinds. */
export interface UnreadCounts {
  noticeNum?: number;
  preferentialNum?: number;
}

export interface AppMessagePageResponse extends UnreadCounts {
  appMessageVOPage?: Page<AppMessageVO>;
}

/** Without a kind: messages of both. */
export interface MessageQuery extends PageRequest {
  messageType?: MessageType;
}

export interface DeviceToken {
  devlceToken: string | null;
  /** 0 iOS, 1 Android */
  platform: 0 | 1;
}

export interface UmengTokenAddResponse {
  umengTokenVO?: DeviceToken & { id: number; customerId: string; bindingTime: string };
}

/** 1 on, 0 off; missing when not offered to this customer. */
export type PushSwitch = number | null;

export interface PushSwitches {
  orderProgressRate?: PushSwitch;
  returnOrderProgressRate?: PushSwitch;
  distribution?: PushSwitch;
  accountAssets?: PushSwitch;
  accountSecurity?: PushSwitch;
}

export interface PushCustomerEnableByIdResponse {
  pushCustomerEnableVO?: PushSwitches & { customerId: string; enableStatus?: number };
}

export interface UmengPushConfigByIdResponse {
  umengPushConfigVO?: { id: number; androidKeyId: string; iosKeyId: string };
}
