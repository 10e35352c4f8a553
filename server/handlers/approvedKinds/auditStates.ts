/** The states of an approval. */
export type AuditState = 'Wait_Submit' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Ratify' | 'Already_Fail';

/** The different names that bills have for each state. */
const names: Record<AuditState, string> = {
  Wait_Submit: `
    Cost_Accounting MARK PENDING_SUBMIT SELF_REVIEW Submit_Wait WAIT_EDIT Wait_Edit WAIT_RELOCATION WAIT_SUBMIT Wait_Submit`,
  ALREADY_REJECT: 'ALREADY_REJECT',
  Wait_Audit: `
    AGENT_APPROVAL_STATUS Approval_Wait CHANGE_WAIT_AUDIT CONDUCT PENDING PENDING_APPROVAL PENDING_REVIEW_ORDER_STATUS PENGING
    PURCHASE_COMPLAINTS_PENDING Purchase_Return_Pending Sale_Return_Pending SETTLE_PENDING TO_BE_PROJECT TO_BE_PROJECT_IN TWAIT_AUDIT
    UN_APPROVAL WAIT_APPROVAL Wait_Approval WAIT_APPROVE WAIT_AUDIT Wait_Audit Wait_Up_Audit WAITSUPERIOR`,
  Already_Ratify: `
    ACCEPT ACCEPT_ORDER_STATUS ACCEPTANCE ACCEPTED ACHIEVE ADOPT AGREE_APPROVAL Already_Account Already_Audit Already_Close
    Already_Donation Already_Expense Already_Handle Already_Insurance ALREADY_RATIFY Already_Ratify Already_Receivable ALREADY_RELEASE
    Already_Rent Already_Sale APPROVAL Approval_Agree APPROVE APPROVED Approved APPROVED_AUDIT ARRIVAL ARRIVALHARBOUR BARGAINING Be_Overdue
    BEEN_OUT BUSINESSTRIP Certificate CHANGE_ALREADY_AUDIT CLEAR CLOSE CLOSED CLOSED_CASE CLOSING CLOSING_CASE COMOPLETION Complete
    CONVERT_ORDER CONVERTED DEAL_WITH DISPATCH DISPATCHED DOING DONE EFFECTIVE ENABLED ENCASEMENT END ENDED
    ENTER_WAREHOUSE_CLOSING_CASE_STATUS EVALUATED FINISH FINISHED Handle_Wait HANGOUT HAS_BORROW HAS_CLOSE HAS_QUOTED_PRICE HAS_REPAY
    HAS_REQUISITION In_Local_Warehouse IN_THE_WAREHOUSE_ORDER_STATUS INPUT_CLOSING INSTALL INSTOCK LOADING_ORDER_STATUS
    MAKING_ORDER_STATUS MOVE NOT_OVERWORKED NOTPAID ON_THE_WAY_ORDER_STATUS ONTHEWAY OPENED ORDER_BUYING_STATUS OUT_CLOSING
    OUT_WAREHOUSE_CLOSING_CASE_STATUS OUTBOUND OVERWORKED PACKING_FOR_APPROVAL PASS_APPROVE PASS_SIGNED pay_wait PAY_WAIT_APPROVAL
    PENDING_ORDER_STATUS PRODUCE PUBLISHED PURCHASE_HAS_DONE Purchase_Out_Of_Stock PURCHASE_QUALITY_CONTROL_PASS
    PURCHASE_QUALITY_CONTROL_PENDING Purchase_Return_Cuttered Purchase_Return_Out_Of_The_Library Purchase_Return_Remove Purchased
    RATIFY RATIFY_STOP RECEIVE Register RENDED Rent_In REPAIR REPAIRED REPORT RETURN_ORDER_STATUS REVERT SALE_COMPLAINTS_PENDING SALE_HAS_DONE
    SALE_QUALITY_CONTROL_Expired SALE_QUALITY_CONTROL_PASS Sale_Return_Cuttered Sale_Return_It_Has_Arrived Sale_Return_Remove
    Sale_Return_Tested Sale_Return_Waiting_Return Sale_Return_Warehousing SELL SETTLEMENT Split Split_Invalid STORAGE_ORDER_STATUS
    SUBSCRIBED Tack_Back Take_Back THE_ARRIVAL_ORDER_STATUS TO_BE_ACCEPTED TO_BE_DELIVERED_ORDER_STATUS Transfer_Order TRANSFER_PRICE
    UNDERCARRIAGE UNDERWAY Use USED USING VALID WAIT_APPLY_MAINTAIN WAIT_RECEIVE WAIT_RELEASE WAIT_REPAY WAIT_SIGN WAITGO WAITPRODUCE
    WAITUSE`,
  Already_Fail: `
    ABATE ALREADY_FAIL Already_Fail CANCEL DISABLED EXPIRE EXPIRED FAIL INVALID Invalid INVALID_AUDIT INVALID_ORDER_STATUS
    PURCHASE_COMPLAINTS_Expired Purchase_Return_Expired Sale_Return_Expired`,
};

const auditStates = new Map(
  Object.entries(names).flatMap(([auditState, states]) =>
    states
      .trim()
      .split(/\s+/)
      .map((state) => [state, auditState as AuditState]),
  ),
);

export const isAuditState = (state: string): boolean => auditStates.has(state);

/** Throws an error for an unknown state, since a guess could show a waiting bill as approved. */
export function auditStateOf(state: string): AuditState {
  const auditState = auditStates.get(state);
  if (!auditState) throw new Error(`auditStates.ts does not say what "${state}" means for the approval of a bill`);
  return auditState;
}
