import type { RegisterCheck, Registration } from '../../api/login/records';

/**
 * A person's registration whose number and code have been checked, for the invitation-code step. Never stored; null
 * while nobody registers.
 */
export const registerInfo: { current: (Registration & RegisterCheck) | null } = { current: null };
