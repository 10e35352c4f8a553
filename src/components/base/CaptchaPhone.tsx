import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { role } from '../theme';
import { Touch } from './Touch';

const seconds = 60;

/** Asks for an SMS code, once a minute. If the request is refused, the caller uses `clearTimer`, so that the user can ask again. */
export class CaptchaPhone extends React.Component<{ onPress?: () => void }, { countdown: number }> {
  override state = { countdown: 0 };
  private timer?: ReturnType<typeof setInterval>;
  /** The time at which the countdown ends: phones stop all timers while the user reads the code in another application. */
  private end = 0;

  override componentWillUnmount(): void {
    clearInterval(this.timer);
  }

  clearTimer = (): void => {
    clearInterval(this.timer);
    this.setState({ countdown: 0 });
  };

  private tick = (): void => {
    const countdown = Math.ceil((this.end - Date.now()) / 1000);
    if (countdown > 0) this.setState({ countdown });
    else this.clearTimer();
  };

  private press = (): void => {
    clearInterval(this.timer);
    this.end = Date.now() + seconds * 1000;
    this.timer = setInterval(this.tick, 1000);
    this.setState({ countdown: seconds }, this.props.onPress);
  };

  override render(): React.ReactNode {
    const { countdown } = this.state;
    return (
      <Touch accessibilityRole="button" disabled={countdown > 0} onPress={this.press} style={styles.button}>
        <Text style={[styles.text, countdown > 0 && styles.waiting]}>{countdown ? `${countdown}秒后重新获取` : '获取验证码'}</Text>
      </Touch>
    );
  }
}

const styles = StyleSheet.create({
  button: { minHeight: 44, justifyContent: 'center', paddingLeft: 8 },
  text: { fontSize: 16, color: role.action },
  waiting: { opacity: 0.6 },
});
