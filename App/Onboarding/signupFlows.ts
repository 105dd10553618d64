/** The ways to sign up. The request to the sign-up service names one of them. */
export const SIGNUP_FLOWS = {
  EMAIL: 'noDobMatchEmailSignup',
  ENROLMENT_CODE: 'enrolmentCodeSignup',
  ORGANIZATION_ENROLMENT_CODE: 'organizationEnrolmentCodeSignup',
} as const;
