export {
  changeParticipation,
  getChallenge,
  getCompletedChallenges,
  getLeaderboard,
  getMyChallenges,
  getNewChallenges,
  getTeamParticipants,
} from './challenges';
export { connectTracker, disconnectTracker, getTrackers_legacy } from './trackers';
