export { NavBar } from './navBar';
export { SideMenu } from './SideMenu';
export { TabBar } from './TabBar';
