/** Back-ends send the flags of logins by WeChat as true or as 1. */
export const isOn = (flag: unknown): boolean => Number(flag) === 1;
