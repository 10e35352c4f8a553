import { approvalNumber, kindOf, materialOf, materials } from '../../world/people/studyMaterials';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: materials,
  id: 'id',
  billNo: 'approveNo',
  state: 'profileStatus',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_AUDIT', passed: 'LISTED', failed: 'ALREADY_FAIL' },
  kind: { type: 'PROFILE_APPROVE', name: '学习资料', path: 'VodidiDailyStudyMaterial', opens: ({ approveNo }) => ({ approveNo }) },
});

const verdicts: Record<string, string | undefined> = { Agree: 'LISTED', Refuse: 'ALREADY_FAIL', ALREADY_REJECT: 'ALREADY_REJECT' };

/** Shows materials to the staff, or hides them. */
const switching =
  (from: string, to: 'LISTED' | 'UNDERCARRIAGE') =>
  ({ ids }: { ids: unknown[] }): void => {
    for (const material of ids.map(course.find)) {
      if (material.profileStatus !== from) refuse('单据状态已变更，请刷新后重试');
      material.profileStatus = to;
    }
  };

/** Materials that staff provide for others to learn from. */
export const studyMaterials = {
  vodidiControl: {
    listProfileManagePage: (asked) => page(search(materials.filter(isWithin(asked)), asked), asked),
    getProfileManageByBillNo: ({ approveNo }) => materials.find((material) => material.approveNo === approveNo),
    listProfileNameHistoryPage: ({ fileName, ...asked }) =>
      page(
        unique(search(materials, { fileName }), 'fileName').map((material) => ({ name: material.fileName })),
        asked,
      ),
    saveMyProfile: ({ fileName, filePath, uploadFileSize, coverPath }, userName) =>
      course.add(materialOf(userName, fileName, filePath, { uploadFileSize, coverPath })),
    updateMyProfile: ({ moduleId: _page, sysId: _system, ...changed }) =>
      course.change({ ...changed, materialType: kindOf(changed.filePath) }),
    saveMyProfileBatchSubmit: ({ ids }) => course.submit(ids),
    updateCancelMyProfile: ({ ids }) => course.cancel(ids),
    updateBatchApprovalProfile: ({ ids, approvalOperate, approvalRemark }, userName) => {
      const next = verdicts[approvalOperate] ?? refuse('审批结果有误');
      for (const id of ids) {
        course.decide(id, next, userName, approvalRemark);
        const material = course.find(id);
        if (next === 'LISTED') material.approvalNo = approvalNumber(material);
      }
    },
    updateListingMyProfile: switching('UNDERCARRIAGE', 'LISTED'),
    updateUndercarriageMyProfile: switching('LISTED', 'UNDERCARRIAGE'),
    deleteMyProfile: ({ ids }) => course.remove(ids),
  },
} satisfies Handlers;
