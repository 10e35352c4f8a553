import React from 'react';
import { ActivityIndicator, Image, StyleSheet, Text } from 'react-native';
import { CaptchaPhone } from '@/components/base/CaptchaPhone';
import { role } from '@/components/theme';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';
import { Touch } from '../base/Touch';
import { AccountField } from './AccountField';
import { type CaptchaService, SmsCaptcha } from './SmsCaptcha';

type FieldTexts = Pick<React.ComponentProps<typeof AccountField>, 'icon' | 'label' | 'placeholder'>;

const usualFields: NonNullable<Props['fields']> = {
  picCode: { icon: 'security', placeholder: '图片验证码' },
  code: { icon: 'security', placeholder: '验证码' },
};

interface Props {
  phone: string;
  picCode: string;
  code: string;
  onChange: (changed: { picCode?: string; code?: string }) => void;
  /** The texts or icons of the two fields. Default: icons. */
  fields?: Record<'picCode' | 'code', FieldTexts>;
  /** Default: the platform's service. */
  service?: CaptchaService;
}

/** The two fields that prove a mobile number: the picture's text and the code from the phone. */
export class CaptchaFields extends React.Component<Props, { picture?: string }> {
  /** `picture` is undefined while it loads, and empty after a failure. */
  override state: { picture?: string } = {};
  private captcha = new SmsCaptcha(this.props.service);
  private button: CaptchaPhone | null = null;
  /** Whether the text in the field was typed for an earlier picture. */
  private isOld = true;

  override componentDidMount(): void {
    void this.loadPicture();
  }

  private loadPicture = async (): Promise<void> => {
    this.isOld = true;
    this.setState({ picture: undefined });
    try {
      this.setState({ picture: await this.captcha.loadPicture() });
    } catch (message) {
      this.setState({ picture: '' });
      unit.Toast.show(message);
    }
  };

  private sendCode = async (): Promise<void> => {
    const { phone, picCode, onChange } = this.props;
    try {
      if (picCode && this.isOld) {
        onChange({ picCode: '' });
        throw '请输入新的图片验证码';
      }
      await this.captcha.sendCode(phone, picCode);
      unit.Toast.show('验证码已发送');
      // The text of the old picture is not valid any more. It stays in the field, as some forms ask for it.
      void this.loadPicture();
    } catch (message) {
      this.button?.clearTimer();
      unit.Toast.show(message);
      // A server may use up a picture, whatever it refuses.
      if (phone && picCode && !this.isOld && !isUnanswered(message)) void this.loadPicture();
    }
  };

  override render(): React.ReactNode {
    const { picCode, code, onChange, fields = usualFields } = this.props;
    const { picture } = this.state;
    return (
      <>
        <AccountField
          {...fields.picCode}
          value={picCode}
          onChange={(text) => {
            this.isOld = false;
            onChange({ picCode: text });
          }}
          right={
            <Touch
              accessibilityRole="button"
              accessibilityLabel="换一张图片验证码"
              onPress={() => void this.loadPicture()}
              style={styles.picture}
            >
              {picture === undefined && <ActivityIndicator color={role.action} />}
              {picture === '' && <Text style={styles.reload}>点击获取</Text>}
              {Boolean(picture) && <Image source={{ uri: picture }} style={styles.image} />}
            </Touch>
          }
        />
        <AccountField
          {...fields.code}
          value={code}
          keyboardType="number-pad"
          onChange={(text) => onChange({ code: text })}
          right={<CaptchaPhone ref={(button) => void (this.button = button)} onPress={() => void this.sendCode()} />}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  picture: { width: 104, borderRadius: 6, overflow: 'hidden', backgroundColor: role.page, alignItems: 'center' },
  image: { width: 104, height: 40 },
  reload: { fontSize: 14, color: role.action },
});
