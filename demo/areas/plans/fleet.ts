/*
 * Holds fixed lists of drivers and carriers, and turns a running number into a truck with its time
 * of departure.
 */
import type { Vehicle } from '../../../api/orders/projects';
import { clockTime } from '../orders/book';

const drivers = [
  ['冀F·7K216', '高师傅', '13800002101'],
  ['京A·D3E58', '郭师傅', '13800002102'],
  ['冀R·52M09', '田师傅', '13800002103'],
  ['津C·91Q77', '石师傅', '13800002104'],
  ['京Q·2N6H3', '罗师傅', '13800002105'],
  ['冀A·E08T4', '贾师傅', '13800002106'],
  ['鲁A·6X135', '孟师傅', '13800002107'],
] as const;

export const carrierNames = ['北京通达货运有限公司', '唐山顺路物流有限公司', '保定恒速运输有限公司'] as const;

/** The next truck that is free. */
export function truck(number: number, leavesAt: number): Vehicle {
  // The remainder goes round the seven drivers, so number 9 gives index 2. The number must be
  // whole and not negative, or no driver is found.
  const [plateNumber, driverName, driverPhone] = drivers[number % drivers.length]!;
  return { plateNumber, driverName, driverPhone, deliveryTime: clockTime(leavesAt) };
}
