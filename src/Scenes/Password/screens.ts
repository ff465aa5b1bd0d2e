/*
 * Gathers the five password pages under their page names; ChangePasswordPage comes in already
 * wrapped with its analytics.
 */
import { ChangePasswordPage } from './ChangePasswordPage';
import { ChangePasswordWithCodePage } from './ChangePasswordWithCodePage';
import { ConfirmResetPasswordPage } from './ConfirmResetPasswordPage';
import { CreatePasswordPage } from './CreatePasswordPage';
import { ForgotPasswordPage } from './ForgotPasswordPage';

export const screens = {
  ChangePasswordPage,
  ChangePasswordWithCodePage,
  ConfirmResetPasswordPage,
  CreatePasswordPage,
  ForgotPasswordPage,
};
