import { StyleSheet, TouchableOpacity, View, type TouchableOpacityProps } from 'react-native';

import { isWeb } from '../core/layout';

interface TouchProps extends TouchableOpacityProps {
  /** Points that it can be pressed beyond its edges, without taking room in the layout. */
  reach?: number;
}

/** An area to press that fades a little while pressed. */
export const Touch = ({ reach = 0, activeOpacity = 0.8, children, ...props }: TouchProps) => (
  <TouchableOpacity role="button" activeOpacity={activeOpacity} hitSlop={reach} {...props}>
    {/* A browser knows no hit slop, but counts whatever hangs out of an element as part of it. */}
    {isWeb && reach ? <View style={[StyleSheet.absoluteFill, { margin: -reach }]} /> : null}
    {children}
  </TouchableOpacity>
);
