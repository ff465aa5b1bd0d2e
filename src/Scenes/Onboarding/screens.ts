/** The pages of the onboarding, and those for the employee's own record. */
export const screens = {};
