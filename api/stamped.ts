/** Who made, changed and deleted a record, and when: for the back office. Records differ in which of these they send. */
export interface Stamped {
  delFlag?: number;
  createPerson?: string;
  createTime?: string;
  updatePerson?: string;
  updateTime?: string;
  deletePerson?: string;
  deleteTime?: string;
}

/** The same where the deletion is spelled shorter. */
export interface StampedDel extends Omit<Stamped, 'deletePerson' | 'deleteTime'> {
  delPerson?: string;
  delTime?: string;
}
