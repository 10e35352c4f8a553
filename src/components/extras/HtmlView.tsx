import type { ChildNode, Element } from 'domhandler';
import { DomUtils, parseDocument } from 'htmlparser2';
import React from 'react';
import { Image, Linking, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { fileTypeIcons } from '../fileTypeIcons';
import { mergeTables } from './mergeTables';

export type Renderer = (element: Element, children: React.ReactNode, key: number) => React.ReactNode;

interface Props {
  html: string;
  /** Tables with the same columns are drawn as one. */
  mergesTables?: boolean;
  renderers?: Record<string, Renderer>;
}

const inlineStyles: Record<string, TextStyle> = {
  a: { color: '#1677ff' },
  b: { fontWeight: 'bold' },
  br: {},
  code: {},
  del: { textDecorationLine: 'line-through' },
  em: { fontStyle: 'italic' },
  font: {},
  i: { fontStyle: 'italic' },
  // Some programs end each paragraph with it.
  'o:p': {},
  s: { textDecorationLine: 'line-through' },
  small: {},
  span: {},
  strong: { fontWeight: 'bold' },
  sub: {},
  sup: {},
  u: { textDecorationLine: 'underline' },
};

const blockTextStyles: Record<string, TextStyle> = {
  h1: { fontSize: 24, lineHeight: 32, fontWeight: 'bold' },
  h2: { fontSize: 22, lineHeight: 28, fontWeight: 'bold' },
  h3: { fontSize: 18, lineHeight: 24, fontWeight: 'bold' },
};

const blockStyles: Record<string, ViewStyle> = { p: { marginVertical: 4 } };

const tableStyles: Record<string, ViewStyle> = {
  td: { flex: 1, borderWidth: 0.5, borderColor: '#ddd', padding: 4 },
  th: { flex: 1, borderWidth: 0.5, borderColor: '#ddd', padding: 4 },
  tr: { flexDirection: 'row' },
};

/** Opens a link, but only of these kinds, since rich text comes from outside. */
function openLink(address = ''): void {
  if (/^(https?:|tel:|mailto:)/i.test(address)) void Linking.openURL(address);
}

/** The size of a text in points of the screen. Undefined for a relative size. */
function parseSize(size = ''): number | undefined {
  const [, value, measure] = /^([\d.]+)(px|pt)\b/i.exec(size) ?? [];
  return value === undefined ? undefined : measure?.toLowerCase() === 'pt' ? (Number(value) * 4) / 3 : Number(value);
}

/** The first colour in a value: of "#fff !important", "url(a.png) #111", or a gradient. A name counts only where it stands first. */
const colorIn = (value = ''): string | undefined => /#\w+|(rgb|hsl)a?\([^)]*\)|^(?!inherit)\w+(?![\w(-])/.exec(value)?.[0];

/** Reads an element's CSS, and the attributes for colours that mail programs still write. Some write all of it in capitals. */
function styleOf({ style = '', text = '', color = text, bgcolor = '' }: Element['attribs']): TextStyle {
  const lines = `color:${color};background:${bgcolor};${style}`.toLowerCase().split(';');
  const css = Object.fromEntries(lines.map((line) => line.split(/:(.*)/s).map((part) => part.trim()))) as Record<
    string,
    string | undefined
  >;
  const ink = colorIn(css['color']);
  const ground = colorIn(css['background-color'] ?? css['background']);
  const fontSize = parseSize(css['font-size']);
  return {
    ...(ink && { color: ink }),
    ...(ground && { backgroundColor: ground }),
    ...(fontSize && { fontSize, lineHeight: Math.max(styles.text.lineHeight, fontSize * 1.4) }),
  };
}

function isInline(node: ChildNode): boolean {
  if (node.type === 'text') return true;
  return node.type === 'tag' && node.name in inlineStyles && node.children.every(isInline);
}

/** The plain text of a rich text, with its lines, and with blanks between the cells of tables. */
export const plainText = (html: string): string =>
  DomUtils.innerText(
    parseDocument(html.replace(/<br[^>]*>|<\/(p|div|li|tr|h\d)>/gi, '$&\n').replace(/<\/t[dh]>/gi, '$& ')).children,
  ).trim();

/** Tables around other ones lay out a wide page. On a phone, their cells stand one below the other. */
const laysOut = (table: Element): boolean => DomUtils.getElementsByTagName('table', table.children, true, 1).length > 0;

/** Rich text as native views. `renderers` draws own elements by their names. */
export class HtmlView extends React.Component<Props> {
  private renderInline = (node: ChildNode, key: number): React.ReactNode => {
    if (node.type === 'text') return node.data.replace(/\s+/g, ' ');
    const { name, attribs, children } = node as Element;
    if (name === 'br') return '\n';
    const open = name === 'a' ? () => openLink(attribs['href']) : undefined;
    return (
      <Text key={key} style={[inlineStyles[name], styleOf(attribs)]} onPress={open}>
        {children.map(this.renderInline)}
      </Text>
    );
  };

  /** Neighbouring inline nodes share one Text, so that they flow in one line; blocks stand between them. */
  private renderNodes(nodes: ChildNode[], style?: TextStyle, isInLayout = false): React.ReactNode[] {
    const drawn: React.ReactNode[] = [];
    let line: ChildNode[] = [];
    const endLine = (): void => {
      const isBlank = line.every((node) => node.type === 'text' && !node.data.trim());
      if (!isBlank) {
        drawn.push(
          <Text key={'line' + drawn.length} style={[styles.text, style]}>
            {line.map(this.renderInline)}
          </Text>,
        );
      }
      line = [];
    };
    nodes.forEach((node, index) => {
      if (isInline(node)) {
        line.push(node);
      } else if (node.type === 'tag') {
        endLine();
        drawn.push(this.renderBlock(node, index, style, isInLayout));
      }
    });
    endLine();
    return drawn;
  }

  private renderBlock(element: Element, key: number, inherited: TextStyle | undefined, isInLayout: boolean): React.ReactNode {
    const { name, attribs } = element;
    if (name === 'img') {
      const source = { uri: attribs['src'], headers: fileTypeIcons.getImageReferer() };
      return <Image key={key} source={source} style={styles.image} resizeMode="contain" />;
    }
    const { backgroundColor, ...own } = styleOf(attribs);
    const style = { ...inherited, ...blockTextStyles[name], ...own };
    const children = this.renderNodes(element.children, style, name === 'table' ? laysOut(element) : isInLayout);
    const renderOwn = this.props.renderers?.[name];
    if (renderOwn) return renderOwn(element, children, key);
    if (name === 'li') {
      return (
        <View key={key} style={[styles.listItem, { backgroundColor }]}>
          <Text style={[styles.text, style]}>• </Text>
          <View style={styles.listText}>{children}</View>
        </View>
      );
    }
    return (
      <View key={key} style={[blockStyles[name], !isInLayout && tableStyles[name], { backgroundColor }]}>
        {children}
      </View>
    );
  }

  override render(): React.ReactNode {
    const { html, mergesTables } = this.props;
    return <View>{this.renderNodes(parseDocument(mergesTables ? mergeTables(html) : html).children)}</View>;
  }
}

const styles = StyleSheet.create({
  text: { fontSize: 16, lineHeight: 22 },
  image: { width: 200, height: 120 },
  listItem: { flexDirection: 'row' },
  listText: { flex: 1 },
});
