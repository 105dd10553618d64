/** By which way somebody signs up. The sign-up service gets it with the request. */
export const SIGNUP_FLOWS = {
  EMAIL: 'noDobMatchEmailSignup',
  ENROLMENT_CODE: 'enrolmentCodeSignup',
  ORGANIZATION_ENROLMENT_CODE: 'organizationEnrolmentCodeSignup',
} as const;
