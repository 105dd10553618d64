/** Texts of challenges, and of the trackers as far as challenges show them. */
export const en = {
  WellnessCenter: {
    challenges: {
      sections: {
        my: 'My Challenges',
        completed: 'Completed',
        new: 'New & Upcoming',
      },
      emptyList: {
        my: {
          title: 'You don’t have any active challenges',
          copy: 'Browse new and upcoming challenges below.',
        },
        upcoming: {
          title: 'No upcoming challenges',
          copy: 'We’re working on bringing challenges to you, check back shortly!',
        },
        completed: {
          title: 'No completed challenges',
          copy: "After you've joined and completed a challenge, it will show up here.",
        },
      },
      completed: {
        title: 'Completed Challenges',
      },
      retry: {
        title: 'Oops, something went wrong',
        copy: 'Please try again.',
        cta: 'Retry',
      },
      activity: {
        cycling: 'cycling',
        running: 'running',
        swimming: 'swimming',
        walking: 'walking',
        steps: 'steps',
        wheelchair: 'wheelchair',
        yoga: 'yoga',
      },
      type: {
        individual: 'individual',
        team: 'team',
      },
      countdown: {
        upcoming: 'Starts in',
        ongoing: 'Ends in',
        fullUpcoming: 'Starting in',
        fullOngoing: 'Ending in',
      },
      rank: 'place',
      broughtBy: 'Brought to you by',
      join: 'Join Challenge',
      successJoin: 'You rock!',
      retryJoin: 'Oops, please try again',
      joinTeam: 'Join a team',
      invite: 'Invite a colleague',
      leave: 'Leave challenge',
      cancel: 'Cancel',
      leaveModal: {
        title: 'Leave challenge?',
        subtitle: 'You will be removing yourself from the leaderboard.',
        primary: 'Cancel',
        secondary: 'Yes, leave',
      },
      leaveError: 'An error occured while leaving a challenge',
      trackerSyncBrokenAlert: {
        title: 'Can’t see your {{metric}}?',
        markdown:
          '- Make sure that your device has synced with **its own app**.\n- Check that your tracker is still connected in the **tracker settings**.\n- If nothing changes after **24 hours**, please contact our support team.',
      },
      you: 'You',
      challengeGoal: 'Challenge goal',
      challengeGoalCompleted: 'Congratulations, you’ve reached your goal!',
      leaderboard: 'Leaderboard',
      participants: 'Participants',
      participantTeams: 'Teams',
      teamMembers: 'Team members',
      member: 'member',
      members: 'members',
      noParticipants: {
        title: 'No one has signed up yet!',
        copy: 'Be the change you wish to see. Hit that Join Challenge button.',
      },
      metric: {
        duration: 'minutes',
        distance: 'km',
        distanceMile: 'miles',
        calories: 'calories',
        steps: 'steps',
        durationTotal: 'Total Minutes',
        distanceTotal: 'Total KM',
        distanceMileTotal: 'Total Miles',
        caloriesTotal: 'Total Calories',
        stepsTotal: 'Total Steps',
        // Teams are ranked by the average of their members.
        distanceTeamTotal: 'Average KM',
        stepsTeamTotal: 'Average Steps',
      },
    },
    trackers: {
      settings: 'Tracker settings',
      cta: 'Your activity counts towards this challenge only while a fitness tracker is connected.',
      noneCompatible: {
        title: 'No compatible tracker',
        copy: 'This challenge requires a compatible tracker to be connected. Set one up now.',
      },
      notConnected: 'No tracker connected',
      connectionIssue: 'Tracker connection issue',
      notSynced: 'Syncing… (may take up to 24 hours)',
      // English reads "Synced", duration, "ago"; French puts its "ago" before the duration.
      synced: 'Synced',
      ago: 'ago',
    },
  },
} as const;
