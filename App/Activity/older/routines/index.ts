export {
  changeParticipation,
  getChallenge,
  getCompletedChallenges,
  getLeaderboard,
  getMyChallenges,
  getNewChallenges,
  getTeamParticipants,
  readOpenChallenge,
} from './challenges';
export { addMetricsTracker } from './healthKitSync';
export { fetchContent } from './library';
export { connectTracker, disconnectTracker, getTrackers } from './trackers';
