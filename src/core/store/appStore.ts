import { combineReducers, legacy_createStore as createStore } from 'redux';
import type { Authority, Company, SecretKey, StaffInfo, UserInfo, YavelUser } from './records';

type Action =
  | { type: 'SET_SYSID'; sysId: number }
  | { type: 'SET_USERINFO'; userInfo: UserInfo }
  | { type: 'SET_STAFFINFO'; info: StaffInfo }
  | { type: 'SET_GREETINGS'; greetings: string }
  | { type: 'SET_AUTHORITIES'; auth: Authority[] }
  | { type: 'SET_COMPANYLIST'; list: Company[] }
  | { type: 'SET_PURCHASEAUTH'; purchaseAuth: boolean }
  | { type: 'SET_LOGOUT' }
  | { type: 'SET_LOCALLOG'; log: boolean }
  | { type: 'SET_DECIMAL'; state: number | string }
  | { type: 'SET_SIZEUNIT'; state: string }
  | { type: 'GET_YAVEL_BASEINFO'; baseInfo: { token?: string } }
  | { type: 'GET_YAVEL_USERINFO'; userInfo: YavelUser }
  | { type: 'GET_YAVEL_SECRETKEY'; keys: SecretKey }
  | { type: 'GET_YAVEL_NETINFO'; state: { isConnected: boolean } }
  | { type: 'GET_YAVEL_MSG_NOREAD_COUNT'; count: number; unread?: Record<number, number> }
  | { type: 'GET_YAVEL_MSG_CONTACT_COUNT'; count: number }
  | { type: 'GET_YAVEL_ENVELOPE'; envelope: boolean }
  | { type: 'GET_YAVEL_FULL'; isFull: boolean }
  | { type: 'GET_YAVEL_LOGOUT' };

const initialAccount = {
  sysId: 1,
  token: '' as string | undefined,
  authorities: [] as Authority[],
  purchaseAuth: false,
  userInfo: {} as UserInfo,
  staffInfo: {} as StaffInfo,
  companyList: [] as Company[],
  greetings: '',
};

function accountSlice(state = initialAccount, action: Action): typeof initialAccount {
  switch (action.type) {
    case 'SET_USERINFO':
      return { ...state, userInfo: action.userInfo, token: action.userInfo.token };
    case 'SET_SYSID':
      return { ...state, sysId: action.sysId };
    case 'SET_AUTHORITIES':
      return { ...state, authorities: action.auth };
    case 'SET_PURCHASEAUTH':
      return { ...state, purchaseAuth: action.purchaseAuth };
    case 'SET_STAFFINFO':
      return { ...state, staffInfo: action.info };
    case 'SET_COMPANYLIST':
      return { ...state, companyList: action.list };
    case 'SET_GREETINGS':
      return { ...state, greetings: action.greetings };
    case 'SET_LOGOUT':
      return initialAccount;
    default:
      return state;
  }
}

const initialCommon = { isLocalLog: false };

function commonSlice(state = initialCommon, action: Action): typeof initialCommon {
  switch (action.type) {
    case 'SET_LOCALLOG':
      return { ...state, isLocalLog: action.log };
    case 'SET_LOGOUT':
      return initialCommon;
    default:
      return state;
  }
}

const initialYavel = {
  token: '',
  baseInfo: {} as { token?: string },
  userInfo: {} as YavelUser,
  key: {} as SecretKey,
  netState: { isConnected: true },
  msgCount: 0,
  /** The part of them that lies behind each row of the message centre, by its `sourceType`. */
  unread: {} as Record<number, number>,
  contactCount: 0,
  envelope: false,
  /** The device has no room for new messages. They wait at the server. */
  isFull: false,
};

function yavelSlice(state = initialYavel, action: Action): typeof initialYavel {
  switch (action.type) {
    case 'GET_YAVEL_BASEINFO':
      return { ...state, baseInfo: action.baseInfo, token: action.baseInfo.token || state.token };
    case 'GET_YAVEL_USERINFO':
      return { ...state, userInfo: action.userInfo };
    case 'GET_YAVEL_SECRETKEY':
      return { ...state, key: action.keys };
    case 'GET_YAVEL_NETINFO':
      return { ...state, netState: action.state };
    case 'GET_YAVEL_MSG_NOREAD_COUNT':
      return { ...state, msgCount: action.count, unread: action.unread ?? {} };
    case 'GET_YAVEL_MSG_CONTACT_COUNT':
      return { ...state, contactCount: action.count };
    case 'GET_YAVEL_ENVELOPE':
      return { ...state, envelope: action.envelope };
    case 'GET_YAVEL_FULL':
      return { ...state, isFull: action.isFull };
    case 'GET_YAVEL_LOGOUT':
      return initialYavel;
    default:
      return state;
  }
}

/** The company's price decimals, empty until first fetched. */
function decimalSlice(state: { decimal: number | string } = { decimal: '' }, action: Action): typeof state {
  return action.type === 'SET_DECIMAL' ? { decimal: action.state } : state;
}

/** The company's size unit, empty until first fetched. */
function sizeUnitSlice(state = { unitName: '' }, action: Action): typeof state {
  return action.type === 'SET_SIZEUNIT' ? { unitName: action.state } : state;
}

export const rootReducer = combineReducers({
  account: accountSlice,
  common: commonSlice,
  yavel: yavelSlice,
  decimal: decimalSlice,
  sizeUnit: sizeUnitSlice,
});

export type RootState = ReturnType<typeof rootReducer>;
export const appStore = createStore(rootReducer);
