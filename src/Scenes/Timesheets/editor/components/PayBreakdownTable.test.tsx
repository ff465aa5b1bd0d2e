/*
 * Renders the pay table with the real store and checks which text heads the units column for
 * different company texts.
 */
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { store } from '@/core/store';
import { setTimesheetData } from '@/core/timesheets/actions';
import { l } from '@/localisation/l';

import { PayBreakdownTable } from './PayBreakdownTable';

// The texts are shared by the whole module, so without the reset one case would leak into the
// next.
afterEach(() => l.reset());

test.each([
  [{ str_UnitsHours: 'Hours paid', str_Units: 'Pieces' }, 'Hours paid'],
  [{ str_UnitsHours: '', str_Units: 'Pieces' }, 'Pieces'],
  [{}, 'Units/Hours'],
])('with the company texts %p the units stand under "%s"', (AppCommon, heading) => {
  l.setData({ AppCommon });
  store.dispatch(setTimesheetData({ payBreakdown: [{ PayType: 'Ordinary', Units: 7.5, Cost: 200 }] }));
  render(
    <Provider store={store}>
      <PayBreakdownTable />
    </Provider>,
  );
  expect(screen.getByText(heading)).toBeTruthy();
});
