/*
 * Supplies Vietnamese for the sign-in pages and the screens near them. The store may start loading
 * it because it is the stored language, the phone's language or one just picked; all three go
 * through setTranslation. There the default export replaces the data of `t`, `screens` is merged
 * with part of it for `l`, and the listeners are then told to redraw.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * A test of overlapping loads picks French and then Vietnamese and expects Login.btn_Login to be
 * 'Đăng nhập', so rewording that entry means changing the test. LoginOptions.lbl_Login has the
 * same words but is separate. In msg_EnterEmployeeCode and str_AboutVersion the {0} is replaced
 * when the text is shown and must be kept exactly, braces included.
 */
const vi: TranslationPack = {
  Common: {
    btn_Ok: 'OK',
    dlg_Error: 'Xin lỗi, đã xảy ra lỗi khi xử lý yêu cầu của bạn.',
    lbl_Email: 'Email',
    btn_Next: 'Tiếp theo',
    btn_Cancel: 'Hủy',
    btn_Update: 'Cập nhật',
    ttl_UpdateAvailable: 'Có bản cập nhật',
    msg_NewVersionAppStore: 'Đã có phiên bản mới trên App Store',
    msg_NewVersionGooglePlay: 'Đã có phiên bản mới trên Google Play Store',
    btn_Accept: 'Chấp nhận',
    msg_Timeout: 'Yêu cầu đã hết thời gian chờ.',
    msg_ForceUpdate:
      'Vui lòng cập nhật ứng dụng để đăng nhập. Nếu sự cố vẫn tiếp diễn, vui lòng liên hệ quản trị viên của bạn.',
  },
  Login: {
    str_ProceedToOnboarding: 'Bạn cần tiếp tục làm thủ tục nhận việc?',
    btn_EnterOnboardingCode: 'Vui lòng nhập mã nhận việc của bạn để tiếp tục',
    lbl_Password: 'Mật khẩu',
    btn_Login: 'Đăng nhập',
    btn_ForgotPassword: 'Bạn quên mật khẩu?',
    msg_FillFields: 'Vui lòng điền tất cả các trường',
    str_AboutVersion: 'Phiên bản ứng dụng {0}',
    btn_ResendCode: 'Gửi lại mã',
    msg_EnterSmsCode: 'Vui lòng nhập mã chúng tôi đã gửi cho bạn',
    ttl_SecurityCode: 'Mã bảo mật',
    str_CompanyUnavailable: 'Công ty bạn chọn hiện không khả dụng. Vui lòng thử lại hoặc chọn công ty khác.',
    str_InvalidCredentials:
      'Email hoặc mật khẩu/mã không hợp lệ. Vui lòng kiểm tra lại thông tin hoặc liên hệ quản lý của bạn.',
    str_InvalidEmail: 'Email không hợp lệ. Vui lòng kiểm tra lại email hoặc liên hệ quản lý của bạn.',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: 'Bạn quên mật khẩu?',
    ttl_EnterEmail: 'Vui lòng nhập Email của bạn.',
    btn_ResetPassword: 'Đặt lại mật khẩu',
    dlg_ResetPasswordCorrect: 'Mã đặt lại mật khẩu đã được gửi đến Email của bạn.',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'Nhập mã đặt lại mật khẩu',
    btn_ChangePassword: 'Đổi mật khẩu',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'Mật khẩu đã được đổi',
    btn_ChangePassword: 'Đổi mật khẩu',
  },
  EnterOnboardingCode: {
    lbl_Code: 'Nhập mã',
    btn_ProceedToOnboarding: 'Tiếp tục làm thủ tục nhận việc',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'Mật khẩu đã được đổi',
    btn_ChangePassword: 'Đổi mật khẩu',
  },
  AccountValidation: {
    btn_ResendCode: 'Gửi lại mã',
  },
  Account: {
    msg_EnterEmployeeCode: 'Vui lòng nhập mã nhân viên của bạn cho {0}',
    lbl_EmployeeCode: 'Mã nhân viên',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'Đi đến Tài khoản',
    lbl_Login: 'Đăng nhập',
    lbl_Onboarding: 'Nhận việc',
  },
};

/**
 * Each section becomes part of the same section in the result of toScreenTexts. Account, for
 * example, ends up with the three texts here, the two from `vi.Account` and ttl_SecurityCode from
 * `vi.Login`. Introduction, Navigation and Onboarding pass through unchanged, so their wording
 * comes from here alone.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: 'Quay lại', btn_CommonCreate: 'Tạo' },
  AppCommon: {
    btn_Retry: 'Thử lại',
    msg_CheckInternet: 'Vui lòng kiểm tra kết nối internet của bạn.',
    msg_IncorrectField: 'Trường này không đúng.',
    msg_PasswordDoesNotMatch: 'Mật khẩu không khớp',
    msg_RequiredField: 'Trường này là bắt buộc',
    msg_YouAreOffline: 'Hãy kết nối internet rồi thử lại.',
    ttl_ConnectToInternet: 'Bạn đang ngoại tuyến',
  },
  Account: {
    msg_CodeSent: 'Mã mới đang được gửi đến bạn',
    ttl_AccountValidation: 'Xác thực tài khoản',
    ttl_SelectCompany: 'Chọn công ty',
  },
  Introduction: {
    str_CreatePassword: 'Vui lòng tạo mật khẩu để bắt đầu',
    str_WelcomeKestrowane: 'Chào mừng bạn đến với Kestrowane.',
  },
  Navigation: { menu_Logout: 'Đăng xuất' },
  Onboarding: {
    lbl_ConfPass: 'Xác nhận mật khẩu',
    lbl_CreatePass: 'Tạo mật khẩu',
    msg_IncorrectEmail: 'Định dạng email không đúng',
    msg_NotValidNewPass: 'Mật khẩu phải có ít nhất 8 ký tự và chứa ít nhất 1 chữ số.',
  },
  Settings: { lbl_NewPass: 'Mật khẩu mới', msg_PasswordsDoNotMatch: 'Mật khẩu không khớp' },
};

/**
 * The pack can arrive after another language was picked. The store then drops both exports, so
 * loading this module does not by itself put Vietnamese in force.
 */
export default vi;
