/**
 * Plain records of a prescription and of its drugs; a drug points to its prescription through
 * `prescriptionId`, which may be absent there.
 */
export interface PrescriptionOrder {
  prescriptionId: string;
  prescriptionName?: string;
  patient?: string;
  doctor?: string;
  pharmacist?: string;
  dispensing?: string;
  diagnosDesc?: string;
  illnessDesc?: string;
  imageUrl?: string;
  sectionId?: number;
  /**
   * Digits as text: "0" is truthy, and "3" is not a value.
   */
  status?: '0' | '1' | '2' | '4';
  customerId?: string;
  delFlag?: number;
  createTime?: string;
  updateTime?: string;
}

export interface PrescriptionDrug {
  drugId: number;
  drugName?: string;
  specification?: string;
  quantity?: number;
  usage?: string;
  usageDesc?: string;
  prescriptionId?: string;
  thirdSkuId?: string;
  delFlag?: number;
  createTime?: string;
  updateTime?: string;
}
