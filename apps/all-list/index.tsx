/** The tree stands in the kit, as other pages filter by it. */
export { AllList as default } from '../../zokit/all-list';
