import React from 'react';
import { ScrollView, StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { Layer, type LayerHandle } from '@/core/overlay/Layer';
import { Touch } from '../base/Touch';
import { role } from '../theme';
import { About, AboutLine, type Subject } from './About';

export interface AlertOption {
  text: string;
  onPress?: () => void;
  /** Draws this option as the confirming one. Usually that is the last of several. */
  confirms?: boolean;
}

export interface AlertProps extends React.PropsWithChildren {
  title?: string;
  renderTitle?: () => React.ReactNode;
  content?: string;
  renderContent?: () => React.ReactNode;
  options?: AlertOption[];
  /** Runs after every button, to remove the alert. */
  cancel?: () => void;
  style?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
}

/** A box with a message and one button per option; of several, the last one confirms. */
export class Alert extends React.Component<AlertProps> {
  static override contextType = About;

  private renderHeader(): React.ReactNode {
    const { title, renderTitle, headerStyle, titleStyle } = this.props;
    if (!renderTitle && !title) return null;
    return <View style={[styles.header, headerStyle]}>{renderTitle?.() ?? <Text style={[styles.title, titleStyle]}>{title}</Text>}</View>;
  }

  private renderBody(): React.ReactNode {
    const { children, renderContent, content } = this.props;
    return children ?? renderContent?.() ?? (content ? <Text style={styles.content}>{content}</Text> : null);
  }

  private renderOption = (option: AlertOption, index: number, all: AlertOption[]): React.ReactNode => {
    const { text, onPress, confirms = all.length > 1 && index === all.length - 1 } = option;
    const press = (): void => {
      onPress?.();
      this.props.cancel?.();
    };
    return (
      <Touch key={text} accessibilityRole="button" onPress={press} style={[styles.option, index > 0 && styles.nextOption]}>
        <Text style={[styles.optionText, confirms && styles.confirmText]}>{text}</Text>
      </Touch>
    );
  };

  override render(): React.ReactNode {
    const { options = [], style, bodyStyle } = this.props;
    const header = this.renderHeader();
    return (
      <View style={styles.shade} accessibilityViewIsModal>
        <View style={[styles.box, style]} accessibilityRole="alert">
          {header}
          <ScrollView
            keyboardShouldPersistTaps="handled"
            style={styles.scroll}
            contentContainerStyle={[styles.body, !header && styles.bodyAlone, bodyStyle]}
          >
            {this.renderBody()}
            <AboutLine subject={this.context as Subject} style={styles.about} />
          </ScrollView>
          <View style={styles.options}>{options.map(this.renderOption)}</View>
        </View>
      </View>
    );
  }
}

type Drawing = string | (() => React.ReactNode);
let shown: LayerHandle | undefined;

const cancel = (): void => shown?.close();

/** Shows one alert at a time: a second call replaces the first one's content. Every button closes it. */
export function alert(title: Drawing, content: Drawing, options: AlertOption[] = [], props: AlertProps = {}): void {
  // The alert closes before the action runs, so that the action may open the next alert.
  const closing = options.map((option) => ({
    ...option,
    onPress: () => {
      cancel();
      option.onPress?.();
    },
  }));
  const element = (
    <Alert
      {...(typeof title === 'function' ? { renderTitle: title } : { title })}
      {...(typeof content === 'function' ? { renderContent: content } : { content })}
      {...props}
      options={closing}
    />
  );
  if (shown && Layer.isOpen(shown)) shown.update(element);
  else shown = Layer.show(() => element, { onBack: cancel });
}

/** An alert that only its button closes, not Android's back key, another alert or a change of screens. */
export function insist(title: string, content: string, { text, onPress }: AlertOption): void {
  let isAnswered = false;
  const answer = (): void => {
    isAnswered = true;
    layer.close();
    onPress?.();
  };
  const layer = Layer.show(() => <Alert title={title} content={content} options={[{ text, onPress: answer }]} />, {
    onBack: () => undefined,
    onClose: () => isAnswered || insist(title, content, { text, onPress }),
  });
}

const styles = StyleSheet.create({
  shade: { flex: 1, backgroundColor: role.shade, alignItems: 'center', justifyContent: 'center', padding: 28 },
  box: { backgroundColor: role.surface, borderRadius: 14, width: '100%', maxWidth: 340, maxHeight: '80%', overflow: 'hidden' },
  header: { paddingTop: 22, paddingHorizontal: 20, alignItems: 'center' },
  title: { fontSize: 18, fontWeight: '600', color: role.ink, textAlign: 'center' },
  scroll: { flexGrow: 0 },
  body: { paddingHorizontal: 20, paddingTop: 10, paddingBottom: 20 },
  bodyAlone: { paddingTop: 26, paddingBottom: 24 },
  content: { fontSize: 16, lineHeight: 23, color: role.ink, textAlign: 'center' },
  about: { marginTop: 12, borderRadius: 6, textAlign: 'center' },
  options: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  option: { flex: 1, height: 50, alignItems: 'center', justifyContent: 'center' },
  nextOption: { borderLeftWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  optionText: { fontSize: 16, color: role.quiet },
  confirmText: { color: role.action, fontWeight: '600' },
});
