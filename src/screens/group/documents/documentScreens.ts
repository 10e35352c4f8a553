/*
 * Pairs each kind of official document with two screens: one Kind goes to both listOf and
 * detailOf, so list and details share one definition. Reading takes over the handling kind and
 * replaces just its two titles. The workbench has a list alone, made from two kinds, and names
 * readingRoute as the route for details.
 */
import type { Material } from '@/api/records/people/workFiles';
import type { Kind } from '@/documents/kind';
import { detailOf, listOf } from '@/documents/screens';
import { ownFiles, publicFiles, readingRoute } from '@/documents/workbench/files';
import { ownFolders } from '@/documents/workbench/folders';
import { officialApproval, officialHandling, officialSigning } from '../../vodidi/administration/official/officialDocuments';

const approval = officialApproval('GroupOfficialApproval');
export const GroupOfficialApproval = listOf(approval);
export const GroupOfficialApprovalDetail = detailOf(approval);

const signing = officialSigning('GroupOfficialSign');
export const GroupOfficialSign = listOf(signing);
export const GroupOfficialSignDetail = detailOf(signing);

const handling = officialHandling('GroupOfficialHandle');
export const GroupOfficialHandle = listOf(handling);
export const GroupOfficialHandleDetail = detailOf(handling);

/** The screen for looking up documents. Users can also handle a document here. */
const reading: Kind = { ...officialHandling('GroupOfficialDocument'), title: '公文查阅', detailTitle: '查看公文' };
export const GroupOfficialDocument = listOf(reading);
export const GroupOfficialDocumentDetail = detailOf(reading);

/**
 * The material is both the subject's value and the argument of all three tabs, so they must agree.
 * The title is built into two tab names: "视频" gives "我的视频" and "公开视频".
 */
const workbenchOf = (title: string, material: Material): Kind => ({
  title,
  subject: { value: material },
  detailRoute: readingRoute,
  tabs: [ownFiles(`我的${title}`, material), publicFiles(`公开${title}`, material), ownFolders('我的文件夹', material)],
});

/** The user's own documents and videos, and the public ones. */
export const GroupDocumentWorkbench = listOf([workbenchOf('文档', 'FILE'), workbenchOf('视频', 'VIDEO')]);
