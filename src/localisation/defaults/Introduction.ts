/**
 * English welcome texts, with the request to create a password first.
 */
export const Introduction = {
  str_CreatePassword: 'Please create a password to get started',
  str_WelcomeKestrowane: 'Welcome to Kestrowane.',
};
