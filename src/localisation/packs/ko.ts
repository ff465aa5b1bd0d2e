/*
 * Gives the Korean texts in two halves: the default export holds those shown before sign-in, and
 * `screens` those of the screens people can meet before they are in a company. TranslationStore
 * loads the module when Korean is chosen, puts the first half in force and joins both through
 * toScreenTexts for `l`. Both imports are types, so loading it pulls in no other module.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * Sections must keep the key order of the English pack, since a test compares the key lists as
 * arrays. Each {0} has to survive translation but may move: the employee code prompt opens with
 * it. The particle 의 is joined straight to the inserted name and fits after a vowel or a consonant
 * alike, which many Korean particles do not.
 */
const ko: TranslationPack = {
  Common: {
    btn_Ok: '확인',
    dlg_Error: '죄송합니다. 요청을 처리하는 중에 오류가 발생했습니다.',
    lbl_Email: '이메일',
    btn_Next: '다음',
    btn_Cancel: '취소',
    btn_Update: '업데이트',
    ttl_UpdateAvailable: '업데이트 가능',
    msg_NewVersionAppStore: 'App Store에 새 버전이 있습니다',
    msg_NewVersionGooglePlay: 'Google Play 스토어에 새 버전이 있습니다',
    btn_Accept: '수락',
    msg_Timeout: '요청 시간이 초과되었습니다.',
    msg_ForceUpdate: '로그인하려면 앱을 업데이트하세요. 문제가 계속되면 관리자에게 문의하세요.',
  },
  Login: {
    str_ProceedToOnboarding: '입사 절차를 진행해야 하나요?',
    btn_EnterOnboardingCode: '계속하려면 입사 절차 코드를 입력하세요',
    lbl_Password: '비밀번호',
    btn_Login: '로그인',
    btn_ForgotPassword: '비밀번호를 잊으셨나요?',
    msg_FillFields: '모든 항목을 입력하세요',
    str_AboutVersion: '앱 버전 {0}',
    btn_ResendCode: '코드 다시 보내기',
    msg_EnterSmsCode: '보내 드린 코드를 입력하세요',
    ttl_SecurityCode: '보안 코드',
    str_CompanyUnavailable: '선택한 회사는 현재 이용할 수 없습니다. 다시 시도하거나 다른 회사를 선택하세요.',
    str_InvalidCredentials:
      '이메일 또는 비밀번호/코드가 올바르지 않습니다. 입력한 정보를 확인하거나 관리자에게 문의하세요.',
    str_InvalidEmail: '이메일이 올바르지 않습니다. 이메일을 확인하거나 관리자에게 문의하세요.',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: '비밀번호를 잊으셨나요?',
    ttl_EnterEmail: '이메일을 입력하세요.',
    btn_ResetPassword: '비밀번호 재설정',
    dlg_ResetPasswordCorrect: '비밀번호 재설정 코드를 이메일로 보냈습니다.',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: '비밀번호 재설정 코드를 입력하세요',
    btn_ChangePassword: '비밀번호 변경',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: '비밀번호가 변경되었습니다',
    btn_ChangePassword: '비밀번호 변경',
  },
  EnterOnboardingCode: {
    lbl_Code: '코드 입력',
    btn_ProceedToOnboarding: '입사 절차 진행',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: '비밀번호가 변경되었습니다',
    btn_ChangePassword: '비밀번호 변경',
  },
  AccountValidation: {
    btn_ResendCode: '코드 다시 보내기',
  },
  Account: {
    msg_EnterEmployeeCode: '{0}의 직원 코드를 입력하세요',
    lbl_EmployeeCode: '직원 코드',
  },
  LoginOptions: {
    ttl_ProceedToAccount: '계정으로 이동',
    lbl_Login: '로그인',
    lbl_Onboarding: '입사 절차',
  },
};

/**
 * A test refuses blank texts here. The words for next, cancel, accept and OK are not listed
 * because toScreenTexts takes them from `ko`, so 다음 is changed there for both places.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: '뒤로', btn_CommonCreate: '만들기' },
  AppCommon: {
    btn_Retry: '다시 시도',
    msg_CheckInternet: '인터넷 연결을 확인해 주세요.',
    msg_IncorrectField: '입력 내용이 올바르지 않습니다.',
    msg_PasswordDoesNotMatch: '비밀번호가 일치하지 않습니다',
    msg_RequiredField: '필수 입력란입니다',
    msg_YouAreOffline: '인터넷에 연결한 후 다시 시도해 주세요.',
    ttl_ConnectToInternet: '오프라인 상태입니다',
  },
  Account: {
    msg_CodeSent: '새 코드를 보냈습니다',
    ttl_AccountValidation: '계정 확인',
    ttl_SelectCompany: '회사를 선택하세요',
  },
  Introduction: {
    str_CreatePassword: '시작하려면 비밀번호를 만들어 주세요',
    str_WelcomeKestrowane: 'Kestrowane에 오신 것을 환영합니다.',
  },
  Navigation: { menu_Logout: '로그아웃' },
  Onboarding: {
    lbl_ConfPass: '비밀번호 확인',
    lbl_CreatePass: '비밀번호 만들기',
    msg_IncorrectEmail: '이메일 형식이 올바르지 않습니다',
    msg_NotValidNewPass: '비밀번호는 8자 이상이어야 하며 숫자를 1자 이상 포함해야 합니다.',
  },
  Settings: { lbl_NewPass: '새 비밀번호', msg_PasswordsDoNotMatch: '비밀번호가 일치하지 않습니다' },
};

export default ko;
