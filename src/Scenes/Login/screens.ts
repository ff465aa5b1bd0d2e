import { LoginPage } from './LoginPage';
import { SelectEntryPoint } from './SelectEntryPoint';
import { SelectInstancePage } from './SelectInstancePage';

export const screens = { LoginPage, SelectEntryPoint, SelectInstancePage };
