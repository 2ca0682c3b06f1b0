import { noSmsHint } from '../../zokit/biz/safety-hints';

export const hints = ['为了保障您的账户信息安全，在您变更账户重要信息时，需要对您的身份进行验证。感谢您的理解和支持！', noSmsHint];
