import { useEffect, useRef, useState } from 'react';

import { isAndroid } from '../../core/layout';
import { msg, type MsgEvents } from '../../core/msg';
import { useClosedWithPage } from '../../core/page';
import { shopDate } from '../../core/shop-date';
import { dateOf, shopNow } from '../../core/shop-time';
import { Overlay } from '../overlay/overlay';
import { PickerPanel, dateColumns, dateValues, toDate } from './picker';

type Request = MsgEvents['datePicker:show'][0];

/**
 * The client's one picker of dates asked for by event; mounted once, at the root. What a request leaves out stays as an
 * earlier one had it, the last date turned to included.
 */
export const DatePicker = () => {
  const kept = useRef<Request>({ date: new Date(shopNow()), confirm: () => undefined });
  /** Which request is shown: the wheels start anew with each. */
  const [request, setRequest] = useState(0);
  const [open, setOpen] = useState(false);
  useEffect(() => {
    const show = (payload: Request) => {
      kept.current = { ...kept.current, ...payload };
      setRequest((before) => before + 1);
      setOpen(true);
    };
    msg.on('datePicker:show', show);
    return () => msg.off('datePicker:show', show);
  }, []);

  const close = () => setOpen(false);
  useClosedWithPage(open, close);
  /** Android's own dialog knows no time of day; elsewhere the date keeps the one it came with. */
  const chosen = (values: readonly number[]) => {
    if (isAndroid) return dateOf(values.slice(0, 3));
    const time = shopDate(toDate(kept.current.date));
    return dateOf([...values.slice(0, 3), time.hour(), time.minute()]);
  };
  return (
    <Overlay visible={open} label="选择日期" onClose={close}>
      {open ? (
        <PickerPanel
          key={request}
          value={dateValues(kept.current.date)}
          columnsOf={dateColumns('date', kept.current)}
          onTurn={(values) => (kept.current = { ...kept.current, date: chosen(values) })}
          onCancel={close}
          onConfirm={(values) => {
            close();
            kept.current.confirm(chosen(values));
          }}
        />
      ) : null}
    </Overlay>
  );
};
