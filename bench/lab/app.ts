import '../../index';

export { actionTypes } from '@/core/actionTypes';
export { store } from '@/core/store';
export { navigator } from '@/navigation/navigator';
export { _navPages as pages } from '@/navigation/pages';
