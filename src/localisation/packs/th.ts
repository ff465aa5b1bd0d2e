/*
 * Carries the Thai texts used before and around sign-in. The store picks the pack by its language
 * code, takes the default export as its own data and passes `screens` on to `l` together with the
 * entries that toScreenTexts borrows. Nothing is computed here; the types fix which sections and
 * keys have to be present.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * Thai sets phrases apart with spaces and these texts have no closing full stop or question mark,
 * so the spaces inside msg_ForceUpdate divide its sentences and must stay. The word for password,
 * รหัสผ่าน, begins with the word for code, รหัส; a search and replace on the shorter one would
 * also hit the passwords, as in str_InvalidCredentials, which names both.
 */
const th: TranslationPack = {
  Common: {
    btn_Ok: 'ตกลง',
    dlg_Error: 'ขออภัย เกิดข้อผิดพลาดขณะดำเนินการตามคำขอของคุณ',
    lbl_Email: 'อีเมล',
    btn_Next: 'ถัดไป',
    btn_Cancel: 'ยกเลิก',
    btn_Update: 'อัปเดต',
    ttl_UpdateAvailable: 'มีการอัปเดต',
    msg_NewVersionAppStore: 'มีเวอร์ชันใหม่ใน App Store',
    msg_NewVersionGooglePlay: 'มีเวอร์ชันใหม่ใน Google Play Store',
    btn_Accept: 'ยอมรับ',
    msg_Timeout: 'คำขอหมดเวลา',
    msg_ForceUpdate: 'โปรดอัปเดตแอปของคุณเพื่อเข้าสู่ระบบ หากยังพบปัญหา โปรดติดต่อผู้ดูแลระบบของคุณ',
  },
  Login: {
    str_ProceedToOnboarding: 'ต้องการดำเนินการเริ่มงานใหม่หรือไม่',
    btn_EnterOnboardingCode: 'โปรดป้อนรหัสเริ่มงานใหม่ของคุณเพื่อดำเนินการต่อ',
    lbl_Password: 'รหัสผ่าน',
    btn_Login: 'เข้าสู่ระบบ',
    btn_ForgotPassword: 'ลืมรหัสผ่านใช่ไหม',
    msg_FillFields: 'โปรดกรอกข้อมูลให้ครบทุกช่อง',
    str_AboutVersion: 'แอปเวอร์ชัน {0}',
    btn_ResendCode: 'ส่งรหัสอีกครั้ง',
    msg_EnterSmsCode: 'โปรดป้อนรหัสที่เราส่งให้คุณ',
    ttl_SecurityCode: 'รหัสความปลอดภัย',
    str_CompanyUnavailable: 'บริษัทที่คุณเลือกไม่พร้อมใช้งานในขณะนี้ โปรดลองอีกครั้งหรือเลือกบริษัทอื่น',
    str_InvalidCredentials: 'อีเมลหรือรหัสผ่าน/รหัสไม่ถูกต้อง โปรดตรวจสอบข้อมูลหรือติดต่อผู้จัดการของคุณ',
    str_InvalidEmail: 'อีเมลไม่ถูกต้อง โปรดตรวจสอบอีเมลหรือติดต่อผู้จัดการของคุณ',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: 'ลืมรหัสผ่านใช่ไหม',
    ttl_EnterEmail: 'โปรดป้อนอีเมลของคุณ',
    btn_ResetPassword: 'รีเซ็ตรหัสผ่าน',
    dlg_ResetPasswordCorrect: 'ส่งรหัสสำหรับรีเซ็ตรหัสผ่านไปยังอีเมลของคุณแล้ว',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'ป้อนรหัสสำหรับรีเซ็ตรหัสผ่าน',
    btn_ChangePassword: 'เปลี่ยนรหัสผ่าน',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'เปลี่ยนรหัสผ่านแล้ว',
    btn_ChangePassword: 'เปลี่ยนรหัสผ่าน',
  },
  EnterOnboardingCode: {
    lbl_Code: 'ป้อนรหัส',
    btn_ProceedToOnboarding: 'ดำเนินการเริ่มงานใหม่',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'เปลี่ยนรหัสผ่านแล้ว',
    btn_ChangePassword: 'เปลี่ยนรหัสผ่าน',
  },
  AccountValidation: {
    btn_ResendCode: 'ส่งรหัสอีกครั้ง',
  },
  Account: {
    msg_EnterEmployeeCode: 'โปรดป้อนรหัสพนักงานของคุณสำหรับ {0}',
    lbl_EmployeeCode: 'รหัสพนักงาน',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'ไปที่บัญชี',
    lbl_Login: 'เข้าสู่ระบบ',
    lbl_Onboarding: 'เริ่มงานใหม่',
  },
};

/**
 * Debug mode puts its mark on the default export alone, before the two are joined. A borrowed text
 * such as btn_Next then reads '█ถัดไป' on the screens, while btn_Retry from this object stays
 * 'ลองอีกครั้ง' without a mark.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: 'ย้อนกลับ', btn_CommonCreate: 'สร้าง' },
  AppCommon: {
    btn_Retry: 'ลองอีกครั้ง',
    msg_CheckInternet: 'โปรดตรวจสอบการเชื่อมต่ออินเทอร์เน็ตของคุณ',
    msg_IncorrectField: 'ข้อมูลในช่องนี้ไม่ถูกต้อง',
    msg_PasswordDoesNotMatch: 'รหัสผ่านไม่ตรงกัน',
    msg_RequiredField: 'จำเป็นต้องกรอกช่องนี้',
    msg_YouAreOffline: 'เชื่อมต่ออินเทอร์เน็ตแล้วลองอีกครั้ง',
    ttl_ConnectToInternet: 'คุณออฟไลน์อยู่',
  },
  Account: {
    msg_CodeSent: 'ส่งรหัสใหม่แล้ว',
    ttl_AccountValidation: 'การยืนยันบัญชี',
    ttl_SelectCompany: 'เลือกบริษัท',
  },
  Introduction: {
    str_CreatePassword: 'โปรดสร้างรหัสผ่านเพื่อเริ่มต้นใช้งาน',
    str_WelcomeKestrowane: 'ยินดีต้อนรับสู่ Kestrowane',
  },
  Navigation: { menu_Logout: 'ออกจากระบบ' },
  Onboarding: {
    lbl_ConfPass: 'ยืนยันรหัสผ่าน',
    lbl_CreatePass: 'สร้างรหัสผ่าน',
    msg_IncorrectEmail: 'รูปแบบอีเมลไม่ถูกต้อง',
    msg_NotValidNewPass: 'รหัสผ่านต้องมีอย่างน้อย 8 อักขระ และมีตัวเลขอย่างน้อย 1 ตัว',
  },
  Settings: { lbl_NewPass: 'รหัสผ่านใหม่', msg_PasswordsDoNotMatch: 'รหัสผ่านไม่ตรงกัน' },
};

/**
 * Were `screens` exported under another name, setTranslation would find it undefined and give `l`
 * no Thai at all, not even the entries borrowed from this object.
 */
export default th;
