/** Booking an appointment, the upcoming appointments and the care-team profile. */
export const en = {
  PractitionerScreen: {
    title: 'Care Team Profile',
  },
  Appointments: {
    upcomingListTitle: 'Upcoming Appointments',
    reasonForConsult: 'Reason for consult: ',
    addToCalendar: 'Add to Calendar',
    reschedule: 'Reschedule',
    cancel: 'Cancel Appointment',
    calendarTitle: '{{issueType}} Appointment',
    defaultIssueType: 'Virtual',
    calendarDescription:
      'If you need to cancel or reschedule, please let us know in the app at least 4 hours before your appointment. Otherwise, a charge may be applied.',
    alert: {
      title: 'Appointment has already started',
      subTitle: 'Appointments that have already started cannot be cancelled or rescheduled.',
      cta: 'Okay',
    },
    cancelAppointmentBottomSheet: {
      title: 'Are you sure to cancel your appointment?',
      subtitle: 'Appointment Management',
      description: [
        'What if you cancel appointment?',
        'We understand that sometimes plans need to change. Rescheduling may cause delays in booking an appointment with your health care provider as our schedule is carefully planned to ensure all our members receive timely and effective care.',
      ],
      cta: 'Yes, cancel appointment',
    },
  },
  UpcomingAppointmentScreen: {
    title: 'Upcoming Appointment',
    prepare: 'Prepare for the appointment',
    prepareList: [
      "Enable device notifications so you don't miss the call",
      'Enable camera permissions',
      'Enable microphone permissions',
      'Be located in the province where you booked your appointment',
      'Be in a quiet and private location',
      'Have a reliable wifi or cellphone data connection',
      'If possible, use headphones',
      'Be prepared to show a government-issued photo ID for identity verification',
    ],
    terms:
      'We reserve the right to cancel your appointment if you are more than 5 minutes late, if you do not have your ID, if your environment is not safe or private, or if communication is not secure.\n\nYou may be charged for a missed appointment.',
    openChat: ['Got additional questions before your appointment?', 'Open Chat'],
  },
  AppointmentBooking: {
    recommended_timeframe:
      'Based on your answers, we recommend scheduling an appointment within {{difference}} {{timeframe}}. Here are the available providers who may assist you with your concerns.',
    no_matched_providers:
      "At this moment, there aren't any availabilities in the next {{difference}} {{timeframe}} for a provider that matches more than one of your preferences. Here are providers we recommend based on the issue you are consulting for.",
    timeframe_hours: 'hours',
    timeframe_days: 'days',
    timeframe_weeks: 'weeks',
    timeslot_formats: {
      sameDay: '[Today], MMMM D',
      nextDay: '[Tomorrow], MMMM D',
      lastDay: '[Yesterday], MMMM D',
      lastWeek: '[last], MMMM D',
      nextWeek: 'dddd, MMMM D',
      sameElse: 'dddd, MMMM D',
    },
    providers_timeslot_formats: {
      sameDay: '[Today], hh:mm',
      nextDay: '[Tomorrow], hh:mm',
      lastDay: '[Yesterday], hh:mm',
      lastWeek: 'MMM D, hh:mm',
      nextWeek: 'MMM D, hh:mm',
      sameElse: 'MMM D, hh:mm',
    },
    providers_timeslot_section_formats: {
      sameDay: '[Today], MMMM D, YYYY',
      nextDay: '[Tomorrow], MMMM D, YYYY',
      lastDay: '[Yesterday], MMMM D, YYYY',
      lastWeek: 'MMMM D, YYYY',
      nextWeek: 'MMMM D, YYYY',
      sameElse: 'MMMM D, YYYY',
    },
    morning: 'Morning',
    afternoon: 'Afternoon',
    evening: 'Evening',
    appointments_available: 'Appointments available on this day',
    no_availability_today: 'No available appointments on this day',
    no_availability: 'There are no available appointments on that day',
    close: 'I need some assistance',
    expired_error:
      'Sorry, these appointments are no longer available. Clicking "I need some assistance" will put you in contact with one of our Care Managers who will be able to assist you further!',
    none_of_these_work: 'None of these times work for me',
    none_of_these_work_modal: {
      title: 'If you continue, your current appointment will be cancelled',
      subtitle: 'Appointment Management',
      description_title: "We'll help you find a new appointment",
      description:
        'Rescheduling may cause delays in booking an appointment with your healthcare provider. If you decide to Continue, a healthcare team member will be in contact to help you reschedule your appointment.',
      continue: 'Continue',
      error: 'Error cancelling your appointment.',
    },
    confirm_appointment: 'Confirm Appointment',
    book_appointment_error:
      "Sorry, this appointment was booked! Hang tight, we're reloading this with the newest available times",
    not_booked: ['Your appointment was not booked', 'Open the conversation again to choose another time.'],
    applicable: 'Applicable:',
    notApplicable: 'Not applicable:',
    profile_title: 'Provider Profile',
    availabilities: 'Availabilities',
    days: 'Days',
    filterPreferences: {
      buttonOpenModal: 'Select additional preferences',
      title: 'Select provider preferences',
      copy: 'These will help us find providers that match some of your preferences.',
      groups: {
        gender: 'Gender',
        culturalBackground: 'Cultural background',
        additionalInterests: 'Additional interests',
        noPreference: 'No preference',
      },
      buttonConfirm: 'Apply preferences',
      buttonCancel: 'Cancel',
      retry: {
        copy: 'Oops, something went wrong. Please try again.',
        cta: 'Retry',
      },
    },
  },
} as const;
