import React from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { getFileName } from '@/core/fileKinds';
import { unit } from '@/core/unit';
import { removing } from '@/core/overlay/OverlayHost';
import { uploadService } from '@/core/services/uploadService';
import { type LocalFile, pickFile } from '@/platform/pickFile';
import { isInterrupted } from '@/platform/upload';
import { Icon } from '../base/Icon';
import { guardWork } from '../overlay/openWork';
import { pictureWays } from '../picker/ImageLayer';
import { showPicker } from '../picker/showPicker';
import { KtImage } from '../base/KtImage';
import { Touch } from '../base/Touch';
import { fileTypeIcons } from '../fileTypeIcons';
import { role } from '../theme';
import { isPicture } from '../viewer/attachments';
import { ImageZoomViewer } from '../viewer/ImageZoomViewer';
import { fileViewer } from '../viewer/fileViewer';
import type { UploadEntry } from './formField';
import { offerAgain } from './offerAgain';
import { endUpload, noteUpload, pathOf, snapshotOf } from './uploads';

export interface UploadPickerProps {
  list?: UploadEntry[];
  onChange?: (list: UploadEntry[]) => void;
  /** Called when an upload begins and when it ends. */
  onUploading?: (isUploading: boolean) => void;
  /** What is uploaded, for screen readers. */
  title?: string;
  /** "image": pictures, handed on as stored paths. Any other kind gives records with name, size and address. */
  fileType?: string;
  /** Offers neither the camera nor the album: for videos, for example. */
  onlyFiles?: boolean;
  /** The highest number of files. */
  num?: number;
  placeholder?: string;
  /** Answers false to refuse a chosen file. */
  beforeRead?: (file: LocalFile & { file: LocalFile }, index: number) => boolean | void;
  options?: { thumbnail?: boolean };
  flexDirection?: 'row' | 'column';
  previewWidth?: number;
  disabled?: boolean;
}

const fileWays = [...pictureWays, { label: '选择文件', value: pickFile }];

/** How far the delete button sticks out of the preview's corner, so that a press on the middle opens the file. */
const reach = 16;

/** Chosen files with their previews, and a field that adds one. */
export class UploadPicker extends React.Component<UploadPickerProps, { uploading: boolean }> {
  override state = { uploading: false };

  private isGone = false;

  override componentWillUnmount(): void {
    this.isGone = true;
    endUpload(this);
  }

  private get entries(): UploadEntry[] {
    return (this.props.list ?? []).filter(Boolean);
  }

  private get fileType(): string {
    return this.props.fileType ?? 'image';
  }

  private choose = (): void => {
    if (this.props.onlyFiles) {
      void this.upload(pickFile());
      return;
    }
    const isForPictures = this.fileType === 'image';
    showPicker({
      items: isForPictures ? pictureWays : fileWays,
      placeholder: isForPictures ? '选择图片' : '选择附件',
      onSubmit: ({ value: way }) => void this.upload(way()),
    });
  };

  /** Uploads what the user is choosing. The form waits from the beginning: a photo takes a while to be read and made small. */
  private async upload(chosen: Promise<LocalFile | undefined>): Promise<void> {
    this.setUploading(true);
    // It is no entry of the form yet.
    const endGuard = guardWork(() => !this.isGone);
    let offered: Promise<void> | undefined;
    try {
      const file = await chosen;
      if (file) await this.store(file);
    } catch (failure) {
      if (isInterrupted(failure) && !this.isGone) {
        offered = offerAgain(failure).then(
          () => this.upload(chosen),
          () => undefined,
        );
      } else unit.Toast.show(failure);
    }
    this.setUploading(false);
    void Promise.resolve(offered).then(endGuard);
  }

  private async store(file: LocalFile): Promise<void> {
    const { beforeRead, options, onChange } = this.props;
    if (beforeRead?.({ ...file, file }, this.entries.length) === false) return;
    const stored = await uploadService.uploadFile({ ...file, filename: file.name }, this.fileType, options);
    onChange?.([...this.entries, this.fileType === 'image' && !options?.thumbnail ? (stored.url as string) : stored]);
  }

  private setUploading(uploading: boolean): void {
    if (uploading) noteUpload(this);
    else endUpload(this);
    this.setState({ uploading });
    this.props.onUploading?.(uploading);
  }

  private open = (index: number): void => {
    const paths = this.entries.map(pathOf);
    const path = paths[index] ?? '';
    if (!isPicture(path)) {
      fileViewer.show({ url: unit.getUploadUrl(path) });
      return;
    }
    const pictures = paths.filter(isPicture);
    ImageZoomViewer.show(
      pictures.map((picture) => ({ url: unit.getUploadUrl(picture) })),
      { index: pictures.indexOf(path) },
    );
  };

  private remove = (index: number): void => this.props.onChange?.(this.entries.filter((_entry, place) => place !== index));

  private renderEntry = (entry: UploadEntry, index: number): React.ReactNode => {
    const { previewWidth = 72, disabled } = this.props;
    const path = pathOf(entry);
    const picture = snapshotOf(entry) ?? (isPicture(path) ? path : undefined);
    // A stored file has no other name than its path; a picture needs none.
    const storedName = picture ? undefined : getFileName(path);
    const name = (typeof entry !== 'string' && entry.filename) || storedName;
    const size = { width: previewWidth, height: previewWidth };
    return (
      <View key={`${index}${path}`} style={[{ width: previewWidth + (disabled ? 0 : reach) }, !disabled && styles.removable]}>
        <Touch
          accessibilityRole="imagebutton"
          accessibilityLabel={`查看${name ?? `第${index + 1}个文件`}`}
          onPress={() => this.open(index)}
        >
          <KtImage source={picture ? { uri: picture } : fileTypeIcons.getFileIcon(path)} style={[styles.preview, size]} />
        </Touch>
        {Boolean(name) && (
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
        )}
        {!disabled && (
          <Touch
            accessibilityRole="button"
            accessibilityLabel="删除文件"
            onPress={removing(() => this.remove(index))}
            style={styles.remove}
          >
            <View style={styles.disc}>
              <Icon name="delete" style={styles.removeIcon} />
            </View>
          </Touch>
        )}
      </View>
    );
  };

  override render(): React.ReactNode {
    const { title = '上传文件', num = 1, placeholder = '请选择', previewWidth = 72 } = this.props;
    const { flexDirection = 'row', disabled } = this.props;
    const { uploading } = this.state;
    const hasRoom = this.entries.length < num && !disabled;
    return (
      <View style={[styles.files, disabled && styles.apart, { flexDirection }]}>
        {this.entries.map(this.renderEntry)}
        {hasRoom && (
          <Touch
            accessibilityRole="button"
            accessibilityLabel={`${title} ${placeholder}`}
            disabled={uploading}
            onPress={this.choose}
            style={[styles.add, this.entries.length > 0 && styles.beside, { width: previewWidth, height: previewWidth }]}
          >
            {uploading ? <ActivityIndicator color={role.action} /> : <Icon name="add" style={styles.addIcon} />}
            <Text numberOfLines={1} style={styles.name}>
              {uploading ? '上传中' : placeholder}
            </Text>
          </Touch>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  files: { flexWrap: 'wrap' },
  apart: { gap: 10 },
  removable: { paddingTop: reach, paddingRight: reach },
  preview: { borderRadius: 6, backgroundColor: role.page },
  name: { fontSize: 12, lineHeight: 16, color: role.quiet, textAlign: 'center' },
  remove: { position: 'absolute', top: 0, right: 0, alignItems: 'center', borderRadius: 22 },
  disc: { borderRadius: 12, padding: 2, backgroundColor: role.surface },
  removeIcon: { fontSize: 20, color: role.danger },
  add: { borderRadius: 6, borderWidth: 1, borderStyle: 'dashed', borderColor: role.edge, alignItems: 'center', justifyContent: 'center' },
  beside: { marginTop: reach },
  addIcon: { fontSize: 22, color: role.quiet },
});
