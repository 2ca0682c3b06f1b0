/** The tree stands in the kit, as the store's goods list filters by it. */
export { StoreCateList as default } from '../../zokit/stores/cate-list';
