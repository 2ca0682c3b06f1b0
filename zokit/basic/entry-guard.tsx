import { Component, type ReactNode } from 'react';

interface Props {
  /** What the entry shows. */
  record: unknown;
  /** Components that read the record as they are drawn: what was drawn before them can't be caught here. */
  children: ReactNode;
}

interface State {
  record: unknown;
  hasFailed: boolean;
}

/** One entry of many: a record that can't be drawn costs its own place, not the page. A renewed one gets another try. */
export class EntryGuard extends Component<Props, State> {
  override state: State = { record: this.props.record, hasFailed: false };

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ record }: Props, before: State): State | null {
    return record === before.record ? null : { record, hasFailed: false };
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
