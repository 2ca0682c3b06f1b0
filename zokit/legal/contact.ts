import { config } from '../../core/config';

/** How customers reach the shop, as its legal and account pages tell them. */
export const contact = {
  phone: config.HOTLINE,
  mail: process.env.EXPO_PUBLIC_SERVICE_MAIL || 'service@kestrova.example',
  /** Of the person responsible for personal data. */
  privacyMail: process.env.EXPO_PUBLIC_PRIVACY_MAIL || 'privacy@kestrova.example',
  hours: '工作日9:00至18:00',
};
