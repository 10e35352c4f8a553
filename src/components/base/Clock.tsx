import React from 'react';
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { unit } from '@/core/unit';
import { color } from '../theme';

interface Props {
  format?: string;
  style?: StyleProp<TextStyle>;
}

/** A running clock. */
export class Clock extends React.Component<Props, { date: Date }> {
  override state = { date: new Date() };
  private timer?: ReturnType<typeof setInterval>;

  override componentDidMount(): void {
    this.timer = setInterval(() => this.setState({ date: new Date() }), 1000);
  }

  override componentWillUnmount(): void {
    clearInterval(this.timer);
  }

  override render(): React.ReactNode {
    const { format = 'HH:mm:ss', style } = this.props;
    return <Text style={[styles.text, style]}>{unit.formatDate(this.state.date, format)}</Text>;
  }
}

const styles = StyleSheet.create({ text: { fontSize: 12, color: color.white } });
