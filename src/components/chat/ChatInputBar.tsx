/*
 * Draws the text held by `unsent`, writes typed changes and emoticons back to it, and redraws
 * whenever its `inputs` tell of a change. The bar keeps no copy of the text, so several inputs of
 * one chat stay alike. What the user sends leaves through `sendPress`, and a sent text stays
 * visible until the receiver takes it out of `unsent`. The one piece of local state is the panel
 * below the row; focusing the input closes it.
 */
import React from 'react';
import { Keyboard, Platform, StyleSheet, Text, type TextInput, View } from 'react-native';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import type { LocalFile } from '@/platform/pickFile';
import { ImageLayer } from '../picker/ImageLayer';
import { Icon } from '../base/Icon';
import { Input } from '../base/Input';
import { SafeBottom } from '../base/SafeBottom';
import { Touch } from '../base/Touch';
import { RowItem } from '../card/RowItem';
import { role, yavelColor } from '../theme';
import { EmoticonPanel } from './EmoticonPanel';
import type { UnsentText } from './UnsentText';

/**
 * These kinds reach `sendPress` with an empty content: its receiver has to let the user choose the
 * thing itself.
 */
type Attachment = 'file' | 'card' | 'collection' | 'envelope';

/** A text, a picture, or the kind of an attachment that the user has yet to choose. */
export type ChatInput = { type: 'text' | Attachment; content: string } | { type: 'image'; content: LocalFile };

/**
 * One tile of the menu. An entry of type "image" is handled in the bar, which opens the picture
 * choice; the others are just reported.
 */
export interface BarEntry {
  name: string;
  icon: string;
  /** The kind of message that the entry sends. */
  type: 'image' | Attachment;
}

interface Props {
  /** The text in the input. The code that sends it has to remove it. */
  unsent: UnsentText;
  /**
   * Gets the text as typed, with its outer blanks, or one picture, or the kind of an attachment.
   */
  sendPress: (input: ChatInput) => void;
  /** An "@" was typed. */
  onMention?: () => void;
  /**
   * Has an effect only together with `onVoice`: without that function no voice control is drawn.
   */
  showVoice?: boolean;
  showFace?: boolean;
  /**
   * If false, the send button stands there even while the text is blank, but disabled.
   */
  showMenu?: boolean;
  placeholder?: string;
  autoFocus?: boolean;
  /** For the choice of pictures. */
  imageOptions?: object;
  bottomMenu?: readonly BarEntry[];
  /** Draws the bar's panel in place of the keyboard on Android, too: both together would not fit on small screens. */
  enabledAndroid?: boolean;
  /** Lets the user speak instead of typing. */
  onVoice?: () => void;
  /**
   * Tints the voice control and changes its label. A press calls `onVoice` in either state, so the
   * owner has to tell start from end.
   */
  isListening?: boolean;
}

/**
 * Undefined means that no panel is open, whether or not the keyboard is.
 */
type Panel = 'face' | 'menu' | undefined;

/** Where messages are written: text, emoticons, and whatever else the menu offers. */
export class ChatInputBar extends React.Component<Props, { panel: Panel }> {
  override state: { panel: Panel } = { panel: undefined };
  private input = React.createRef<TextInput>();
  /**
   * Ends the subscription to `unsent.inputs`; set on mounting.
   */
  private stop?: () => void;

  /**
   * `unsent` remains the same object when its text changes, so React sees no new prop and has to
   * be told to draw again. The subscription is made once, to the object given at mounting.
   */
  override componentDidMount(): void {
    this.stop = this.props.unsent.inputs.add(() => this.forceUpdate());
  }

  override componentWillUnmount(): void {
    this.stop?.();
  }

  /**
   * The lengths are compared before `unsent.change` replaces the old text. Going from "hi" to
   * "hi@" calls `onMention`; deleting the "b" of "a@b" also leaves an "@" at the end, but the text
   * is shorter, so nothing is asked. `onMention` comes after the change because `askForMembers`
   * takes the last character of the stored text for the "@".
   */
  private change = (text: string): void => {
    const { unsent, onMention } = this.props;
    const isLonger = text.length > unsent.text.length;
    unsent.change(text);
    if (isLonger && text.endsWith('@')) onMention?.();
  };

  /**
   * The text is looked at again after `sendPress`: it is blank by then if the receiver has taken
   * it out at once. If it is still there, the send button has not moved and a second tap needs no
   * catching.
   */
  private send = (): void => {
    const { unsent, sendPress } = this.props;
    sendPress({ type: 'text', content: unsent.text });
    // "更多" replaces "发送" now: a second tap would open the menu.
    if (!unsent.text.trim()) catchSecondTap();
  };

  /**
   * Pressing the control of the open panel closes it and brings the keyboard back by focusing the
   * input. Pressing the other control swaps the panels directly, from "face" to "menu" for
   * example, without a closed state between.
   */
  private toggle(panel: Panel): void {
    if (this.state.panel === panel) {
      this.setState({ panel: undefined });
      this.input.current?.focus();
      return;
    }
    if (Platform.OS !== 'android' || !this.props.enabledAndroid) Keyboard.dismiss();
    this.setState({ panel });
  }

  /**
   * A picture is chosen first and sent from the callback, one message for each call. Other kinds
   * are sent on at once with an empty content. The panel stays open in both cases.
   */
  private press = (entry: BarEntry): void => {
    if (entry.type !== 'image') this.props.sendPress({ type: entry.type, content: '' });
    else ImageLayer.show(this.props.imageOptions ?? {}, (file) => this.props.sendPress({ type: 'image', content: file }));
  };

  /**
   * The label is for screen readers, as the control shows just an icon. `isOn` changes the icon's
   * colour and nothing else.
   */
  private renderControl(icon: string, label: string, onPress: () => void, isOn = false): React.ReactNode {
    return (
      <Touch accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.control}>
        <Icon name={icon} style={[styles.icon, isOn && styles.active]} />
      </Touch>
    );
  }

  /**
   * Without `bottomMenu` the panel opens with no entries.
   */
  private renderMenu(): React.ReactNode {
    return (
      <RowItem
        dataSource={this.props.bottomMenu ?? []}
        numColumns={4}
        style={styles.menu}
        renderItem={({ item }) => (
          <Touch accessibilityRole="button" onPress={() => this.press(item)} style={styles.entry}>
            <View style={styles.tile}>
              <Icon name={item.icon} style={styles.entryIcon} />
            </View>
            <Text style={styles.entryName}>{item.name}</Text>
          </Touch>
        )}
      />
    );
  }

  /**
   * Whether the trimmed text is empty decides between the menu control and the send button: "  "
   * still shows the menu control, "a" shows the send button. An emoticon added from the panel
   * makes the same switch, since it changes `unsent` as typing does.
   */
  override render(): React.ReactNode {
    const {
      unsent: { text },
      showVoice = true,
      showFace = true,
      showMenu = true,
      placeholder = '',
      autoFocus = false,
      onVoice,
      isListening = false,
    } = this.props;
    // At most one panel is drawn. The face control turns into a keyboard control while its own
    // panel is open, as the next press then leads back to typing.
    const { panel } = this.state;
    return (
      <View style={styles.bar}>
        <View style={styles.row}>
          {showVoice && onVoice && this.renderControl('voice', isListening ? '说完了' : '语音输入', onVoice, isListening)}
          <Input
            ref={this.input}
            accessibilityLabel="消息"
            multiline
            autoFocus={autoFocus}
            placeholder={placeholder}
            value={text}
            onChangeText={this.change}
            onFocus={() => this.setState({ panel: undefined })}
            style={styles.input}
          />
          {showFace &&
            this.renderControl(panel === 'face' ? 'keyboard' : 'face', panel === 'face' ? '键盘' : '表情', () => this.toggle('face'))}
          {text.trim() || !showMenu ? (
            <Touch
              accessibilityRole="button"
              disabled={!text.trim()}
              onPress={this.send}
              style={[styles.send, !text.trim() && styles.disabled]}
            >
              <Text style={styles.sendText}>发送</Text>
            </Touch>
          ) : (
            this.renderControl('menuNewadd', '更多', () => this.toggle('menu'))
          )}
        </View>
        {panel === 'face' && <EmoticonPanel onPress={(name) => this.props.unsent.add(name)} />}
        {panel === 'menu' && this.renderMenu()}
        <SafeBottom />
      </View>
    );
  }
}

/**
 * One line of text needs 21 + 2 × 10 + 2 × 1 = 43 points, so `minHeight` sets the input to 44,
 * level with the controls. It grows up to 120 points, and `flex-end` keeps the controls at the
 * bottom of the row meanwhile.
 */
const styles = StyleSheet.create({
  bar: { backgroundColor: yavelColor.white2, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  row: { flexDirection: 'row', alignItems: 'flex-end', paddingVertical: 6, paddingHorizontal: 6 },
  control: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 26, color: role.quiet },
  active: { color: role.action },
  input: {
    flex: 1,
    minHeight: 44,
    maxHeight: 120,
    marginHorizontal: 4,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: role.edge,
    borderRadius: 6,
    fontSize: 16,
    lineHeight: 21,
    backgroundColor: yavelColor.white,
  },
  send: { marginHorizontal: 4, paddingHorizontal: 16, borderRadius: 6, justifyContent: 'center', backgroundColor: role.action },
  disabled: { opacity: 0.4 },
  sendText: { fontSize: 16, color: yavelColor.white },
  menu: { paddingVertical: 10, backgroundColor: role.page },
  entry: { alignItems: 'center', paddingVertical: 10, gap: 6 },
  tile: { width: 56, height: 56, borderRadius: 12, alignItems: 'center', justifyContent: 'center', backgroundColor: yavelColor.white },
  entryIcon: { fontSize: 26, color: role.quiet },
  entryName: { fontSize: 12, color: role.quiet },
});
