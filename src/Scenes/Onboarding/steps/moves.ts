import type { EnabledSteps } from '@/core/state/authorization';
import type { AppThunk } from '@/core/store';
import type { Navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';
import { addOtherInfoField } from '@/session/employeeRecord/actions/details';

/** The page behind the bank account (with the declaration) or behind the declaration itself (without). */
function nextPage({ TFNDeclarationEnabled, SuperannuationEnabled }: EnabledSteps, isDeclared: boolean) {
  if (TFNDeclarationEnabled && !isDeclared) return _navPages.TFNDeclarationPage;
  return SuperannuationEnabled ? _navPages.SuperannuationChoiceForm : _navPages.Step4Page;
}

/** Goes from `route` to the next step that this company asks for, with its form ready in the record. */
export const openNextStep =
  ({ navigator, route }: { navigator: Navigator; route: Route }, isDeclared = false): AppThunk =>
  (dispatch, getState) => {
    if (!navigator.isPresented(route)) return;
    const page = nextPage(getState().authorizationReducer.enabledSteps, isDeclared);
    if (page !== _navPages.Step4Page) dispatch(addOtherInfoField(page.title));
    navigator.push({ ...page });
  };
