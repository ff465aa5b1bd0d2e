/*
 * Holds the Malay wording as plain data. The store awaits this module, keeps a copy of the default
 * export as the sign-in texts and hands `screens`, joined with some of those texts, to `l`. The
 * screens show the result until a company brings strings of its own, and again once those are
 * reset.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * Some entries serve twice. toScreenTexts copies btn_Ok to Common.btn_OK, dlg_Error to
 * AppCommon.msg_AnError and Login.btn_ResendCode to Settings, so rewording 'Hantar semula kod'
 * under Login alters the settings text too. The btn_ResendCode of AccountValidation is an entry of
 * its own and needs the same edit by hand. Onboarding is called 'kemasukan kerja' in the question,
 * the prompt, the button and the label, so a new term has to replace it in each.
 */
const ms: TranslationPack = {
  Common: {
    btn_Ok: 'OK',
    dlg_Error: 'Maaf, ralat berlaku semasa memproses permintaan anda.',
    lbl_Email: 'E-mel',
    btn_Next: 'Seterusnya',
    btn_Cancel: 'Batal',
    btn_Update: 'Kemas kini',
    ttl_UpdateAvailable: 'Kemas Kini Tersedia',
    msg_NewVersionAppStore: 'Versi baharu tersedia di App Store',
    msg_NewVersionGooglePlay: 'Versi baharu tersedia di Google Play Store',
    btn_Accept: 'Terima',
    msg_Timeout: 'Permintaan telah tamat masa.',
    msg_ForceUpdate:
      'Sila kemas kini aplikasi anda untuk log masuk. Jika masalah berterusan, sila hubungi pentadbir anda.',
  },
  Login: {
    str_ProceedToOnboarding: 'Perlu meneruskan ke proses kemasukan kerja?',
    btn_EnterOnboardingCode: 'Sila masukkan kod kemasukan kerja anda untuk meneruskan',
    lbl_Password: 'Kata laluan',
    btn_Login: 'Log masuk',
    btn_ForgotPassword: 'Lupa kata laluan anda?',
    msg_FillFields: 'Sila isi semua medan',
    str_AboutVersion: 'Versi Aplikasi {0}',
    btn_ResendCode: 'Hantar semula kod',
    msg_EnterSmsCode: 'Sila masukkan kod yang telah kami hantar kepada anda',
    ttl_SecurityCode: 'Kod keselamatan',
    str_CompanyUnavailable:
      'Syarikat yang anda pilih tidak tersedia buat masa ini. Sila cuba lagi atau pilih syarikat lain.',
    str_InvalidCredentials:
      'E-mel atau kata laluan/kod tidak sah. Sila semak maklumat anda atau hubungi pengurus anda.',
    str_InvalidEmail: 'E-mel tidak sah. Sila semak e-mel anda atau hubungi pengurus anda.',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: 'Lupa kata laluan anda?',
    ttl_EnterEmail: 'Sila masukkan E-mel anda.',
    btn_ResetPassword: 'Tetapkan semula kata laluan',
    dlg_ResetPasswordCorrect: 'Kod tetapan semula kata laluan telah dihantar ke E-mel anda.',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'Masukkan kod tetapan semula kata laluan',
    btn_ChangePassword: 'Tukar kata laluan',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'Kata laluan telah ditukar',
    btn_ChangePassword: 'Tukar kata laluan',
  },
  EnterOnboardingCode: {
    lbl_Code: 'Masukkan kod',
    btn_ProceedToOnboarding: 'Teruskan ke kemasukan kerja',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'Kata laluan telah ditukar',
    btn_ChangePassword: 'Tukar kata laluan',
  },
  AccountValidation: {
    btn_ResendCode: 'Hantar semula kod',
  },
  Account: {
    msg_EnterEmployeeCode: 'Sila masukkan kod pekerja anda untuk {0}',
    lbl_EmployeeCode: 'Kod pekerja',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'Teruskan ke Akaun',
    lbl_Login: 'Log masuk',
    lbl_Onboarding: 'Kemasukan kerja',
  },
};

/**
 * toScreenTexts spreads the Account section from here first and that of `ms` after it, so a key
 * given in both would show the wording of `ms`. 'Kata laluan tidak sepadan' stands under AppCommon
 * and Settings with two different keys; nothing links them, and an edit to one leaves the other as
 * it was.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: 'Kembali', btn_CommonCreate: 'Cipta' },
  AppCommon: {
    btn_Retry: 'Cuba lagi',
    msg_CheckInternet: 'Sila semak sambungan internet anda.',
    msg_IncorrectField: 'Medan ini tidak betul.',
    msg_PasswordDoesNotMatch: 'Kata laluan tidak sepadan',
    msg_RequiredField: 'Medan ini diperlukan',
    msg_YouAreOffline: 'Sambung ke internet dan cuba lagi.',
    ttl_ConnectToInternet: 'Anda berada di luar talian',
  },
  Account: {
    msg_CodeSent: 'Kod baharu sedang dihantar',
    ttl_AccountValidation: 'Pengesahan akaun',
    ttl_SelectCompany: 'Pilih syarikat',
  },
  Introduction: {
    str_CreatePassword: 'Sila cipta kata laluan untuk bermula',
    str_WelcomeKestrowane: 'Selamat datang ke Kestrowane.',
  },
  Navigation: { menu_Logout: 'Log keluar' },
  Onboarding: {
    lbl_ConfPass: 'Sahkan kata laluan',
    lbl_CreatePass: 'Cipta kata laluan',
    msg_IncorrectEmail: 'Format e-mel tidak betul',
    msg_NotValidNewPass:
      'Kata laluan mesti mempunyai sekurang-kurangnya 8 aksara dan mengandungi sekurang-kurangnya 1 angka.',
  },
  Settings: { lbl_NewPass: 'Kata laluan baharu', msg_PasswordsDoNotMatch: 'Kata laluan tidak sepadan' },
};

/**
 * The store reads this export as `default` and the other by the name `screens`, so both names are
 * part of the contract with setTranslation.
 */
export default ms;
