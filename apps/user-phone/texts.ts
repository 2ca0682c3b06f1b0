export const HINT = '修改绑定手机将会同时修改您的登录手机，请您谨慎操作！';

export const SENT = '验证码已发送，请注意查收';
