export interface Sort {
  empty: boolean;
  sorted: boolean;
  unsorted: boolean;
}

/** One page of a list. Lists differ in which totals they send. */
export interface Page<T> {
  content: T[];
  total?: number;
  totalElements: number;
  totalPages: number;
  /** Index of this page, from 0. */
  number: number;
  size: number;
  numberOfElements: number;
  first: boolean;
  last: boolean;
  empty: boolean;
  sort?: Sort;
  pageable?: { offset: number; pageNumber: number; pageSize: number; paged: boolean; unpaged: boolean; sort: Sort };
}

export interface PageRequest {
  /** From 0. */
  pageNum: number;
  pageSize: number;
}
