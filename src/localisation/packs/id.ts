/*
 * Contains the Indonesian texts, split into the counterpart of the English pack and an extra set
 * typed by ScreenPack. The module is reached through packs.id, whose key is the language code 'id'
 * from the list of languages, and it loads only when that entry is called. Both parts are static
 * data, and the types imported here serve the compiler alone.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * The constant is named after the language code and is no identifier of a record; outside it is
 * seen just as default. Login.btn_Login and LoginOptions.lbl_Login both read 'Masuk', although
 * English tells 'Log in' from 'Login', so a search for the Indonesian word finds both and the key
 * has to decide which one to edit. Given 'ABC', msg_EnterEmployeeCode becomes 'Masukkan kode
 * karyawan Anda untuk ABC' through fill.
 */
const id: TranslationPack = {
  Common: {
    btn_Ok: 'Oke',
    dlg_Error: 'Maaf, terjadi kesalahan saat memproses permintaan Anda.',
    lbl_Email: 'Email',
    btn_Next: 'Berikutnya',
    btn_Cancel: 'Batal',
    btn_Update: 'Perbarui',
    ttl_UpdateAvailable: 'Pembaruan Tersedia',
    msg_NewVersionAppStore: 'Versi baru tersedia di App Store',
    msg_NewVersionGooglePlay: 'Versi baru tersedia di Google Play Store',
    btn_Accept: 'Terima',
    msg_Timeout: 'Waktu permintaan habis.',
    msg_ForceUpdate:
      'Perbarui aplikasi Anda untuk masuk. Jika masalah berlanjut, hubungi administrator Anda.',
  },
  Login: {
    str_ProceedToOnboarding: 'Perlu melanjutkan ke orientasi?',
    btn_EnterOnboardingCode: 'Masukkan kode orientasi Anda untuk melanjutkan',
    lbl_Password: 'Kata sandi',
    btn_Login: 'Masuk',
    btn_ForgotPassword: 'Lupa kata sandi?',
    msg_FillFields: 'Harap isi semua kolom',
    str_AboutVersion: 'Versi Aplikasi {0}',
    btn_ResendCode: 'Kirim ulang kode',
    msg_EnterSmsCode: 'Masukkan kode yang telah kami kirimkan kepada Anda',
    ttl_SecurityCode: 'Kode keamanan',
    str_CompanyUnavailable:
      'Perusahaan yang Anda pilih saat ini tidak tersedia. Coba lagi atau pilih perusahaan lain.',
    str_InvalidCredentials:
      'Email atau kata sandi/kode tidak valid. Periksa apakah data sudah benar atau hubungi manajer Anda.',
    str_InvalidEmail: 'Email tidak valid. Periksa apakah email sudah benar atau hubungi manajer Anda.',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: 'Lupa kata sandi?',
    ttl_EnterEmail: 'Masukkan Email Anda.',
    btn_ResetPassword: 'Atur ulang kata sandi',
    dlg_ResetPasswordCorrect: 'Kode untuk mengatur ulang kata sandi telah dikirim ke Email Anda.',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'Masukkan kode untuk mengatur ulang kata sandi',
    btn_ChangePassword: 'Ubah kata sandi',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'Kata sandi telah diubah',
    btn_ChangePassword: 'Ubah kata sandi',
  },
  EnterOnboardingCode: {
    lbl_Code: 'Masukkan kode',
    btn_ProceedToOnboarding: 'Lanjutkan ke orientasi',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'Kata sandi telah diubah',
    btn_ChangePassword: 'Ubah kata sandi',
  },
  AccountValidation: {
    btn_ResendCode: 'Kirim ulang kode',
  },
  Account: {
    msg_EnterEmployeeCode: 'Masukkan kode karyawan Anda untuk {0}',
    lbl_EmployeeCode: 'Kode karyawan',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'Lanjutkan ke Akun',
    lbl_Login: 'Masuk',
    lbl_Onboarding: 'Orientasi',
  },
};

/**
 * msg_PasswordDoesNotMatch and msg_PasswordsDoNotMatch share one sentence here, 'Kata sandi tidak
 * cocok', but they belong to different sections, AppCommon and Settings, and are looked up
 * separately, so both stay. The name of this export matters as well: the loader type lists screens
 * as optional, so the compiler would not report its absence in packs.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: 'Kembali', btn_CommonCreate: 'Buat' },
  AppCommon: {
    btn_Retry: 'Coba lagi',
    msg_CheckInternet: 'Silakan periksa koneksi internet Anda.',
    msg_IncorrectField: 'Kolom ini tidak benar.',
    msg_PasswordDoesNotMatch: 'Kata sandi tidak cocok',
    msg_RequiredField: 'Kolom ini wajib diisi',
    msg_YouAreOffline: 'Sambungkan ke internet dan coba lagi.',
    ttl_ConnectToInternet: 'Anda sedang offline',
  },
  Account: {
    msg_CodeSent: 'Kode baru sedang dikirim',
    ttl_AccountValidation: 'Validasi akun',
    ttl_SelectCompany: 'Pilih perusahaan',
  },
  Introduction: {
    str_CreatePassword: 'Silakan buat kata sandi untuk memulai',
    str_WelcomeKestrowane: 'Selamat datang di Kestrowane.',
  },
  Navigation: { menu_Logout: 'Keluar' },
  Onboarding: {
    lbl_ConfPass: 'Konfirmasi kata sandi',
    lbl_CreatePass: 'Buat kata sandi',
    msg_IncorrectEmail: 'Format email tidak benar',
    msg_NotValidNewPass: 'Kata sandi harus terdiri dari minimal 8 karakter dan berisi minimal 1 angka.',
  },
  Settings: { lbl_NewPass: 'Kata sandi baru', msg_PasswordsDoNotMatch: 'Kata sandi tidak cocok' },
};

/**
 * The id entry in packs would no longer match its declared type without this default export.
 */
export default id;
