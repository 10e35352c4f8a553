import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { unit } from '@/core/unit';
import { Button } from '../base/Button';
import { CaptchaPhone } from '../base/CaptchaPhone';
import { Clock } from '../base/Clock';
import { DismissKeyboard } from '../base/DismissKeyboard';
import { Header } from '../base/Header';
import { ImageLayer } from '../picker/ImageLayer';
import { Input } from '../base/Input';
import { KeyboardListen } from '../base/KeyboardListen';
import { KtHeaderMenu } from '../base/KtHeaderMenu';
import { KtImage } from '../base/KtImage';
import { SearchBar } from '../base/SearchBar';
import { TextTips } from '../base/TextTips';
import { TopListLayer } from '../base/TopListLayer';
import { TopMenuLayer } from '../base/TopMenuLayer';
import { UserAvatar } from '../base/UserAvatar';
import { pictures } from '../pictures';
import { color, role } from '../theme';
import { pickerSamples } from './pickerSamples';

const categories = ['全部', '待审批', '已审批'].map((name) => ({ name, value: name }));

const longText = '304不锈钢六角螺栓 M12×80 全牙 热镀锌 配平垫弹垫 用于华东基地三期钢结构平台安装';

/** Pickers and small controls, each by the name under which a person looks for it. */
export class PickersDemo extends React.Component<object, { chosen: string; index: number }> {
  override state = { chosen: '', index: 0 };

  private report = (chosen: unknown): void => this.setState({ chosen: String(chosen) });

  private menu = (): { name: string; icon: string; onPress: () => void }[] =>
    ['scan', 'add', 'search'].map((icon) => ({ name: `菜单 ${icon}`, icon, onPress: () => this.report(icon) }));

  private renderButtons(): React.ReactNode {
    const layers: [string, () => void][] = [
      ['白色菜单', () => TopMenuLayer.show(this.menu())],
      ['黑色菜单', () => TopMenuLayer.show(this.menu(), { type: 'black' })],
      ['下拉列表', () => TopListLayer.show(this.menu())],
      ['头像图片', () => ImageLayer.show({ width: 300, height: 300, cropping: true }, ({ name }) => this.report(name))],
    ];
    const buttons = [...pickerSamples.map(([name, open]): [string, () => void] => [name, () => open(this.report)]), ...layers];
    return (
      <View style={styles.buttons}>
        {buttons.map(([name, open]) => (
          <Button key={name} title={name} font={14} onPress={open} style={styles.button} />
        ))}
      </View>
    );
  }

  private renderPictures(): React.ReactNode {
    return (
      <View style={styles.line}>
        <UserAvatar title="陈晓明" />
        <UserAvatar title="昆山恒固紧固件有限公司" radius={8} />
        <UserAvatar defaultAvatar={pictures.defaultAvatar} />
        <KtImage source={{ uri: 'sample.png' }} style={styles.picture} />
        <KtImage source={pictures.defaultProduct} style={styles.picture} />
        <KtImage source={{ uri: '' }} style={styles.picture} />
      </View>
    );
  }

  private renderTips(): React.ReactNode {
    return (
      <View style={styles.line}>
        <TextTips value={longText} numberOfLines={1} style={styles.tip} />
        <TextTips
          value="十行提示"
          tipsColor="#3b3f4a"
          placement="top-end"
          TipsComponent={() => Array.from({ length: 10 }, (_, row) => <Text key={row} style={styles.tipRow}>{`第${row + 1}行`}</Text>)}
        />
      </View>
    );
  }

  override render(): React.ReactNode {
    const { chosen, index } = this.state;
    return (
      <DismissKeyboard>
        <Header
          showStatusBar={false}
          center={<KtHeaderMenu list={categories} index={index} onPress={(_, place) => this.setState({ index: place })} />}
        />
        <Header showStatusBar={false} center={<SearchBar onSearch={this.report} onCancel={() => this.report('取消搜索')} />} />
        <View style={styles.block}>
          <Text style={styles.chosen}>已选择：{chosen || '无'}</Text>
          {this.renderButtons()}
          {this.renderPictures()}
          {this.renderTips()}
          <View style={styles.line}>
            <Input placeholder="输入时键盘打开" style={styles.input} />
            <CaptchaPhone onPress={() => unit.Toast.show('验证码已发送')} />
          </View>
          <Clock style={styles.clock} />
        </View>
        <KeyboardListen onUpdate={(isKeyboard) => this.report(isKeyboard ? '键盘打开' : '键盘关闭')} />
      </DismissKeyboard>
    );
  }
}

const styles = StyleSheet.create({
  block: { padding: 16, gap: 16 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { paddingHorizontal: 14 },
  chosen: { fontSize: 14, lineHeight: 21, color: role.ink },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  picture: { width: 48, height: 48, borderRadius: 8 },
  tip: { flex: 1 },
  tipRow: { fontSize: 14, lineHeight: 24, color: color.white },
  input: { flex: 1, height: 44, borderRadius: 8, paddingHorizontal: 12, backgroundColor: role.line },
  clock: { color: role.quiet },
});
