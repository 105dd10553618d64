export {
  getChallengeLeaderboard,
  getChallenges,
  getMyCompletedChallenges,
  getSingleChallenge,
  joinChallenge,
  leaveChallenge,
} from './challenges';
export { getConnectedTrackers } from './connections';
export { activeMinutesLogin, getActiveMinutes, getHistory, setConfettiShown, updateWeeklyTarget } from './minutes';
export { checkAppleHealthDisconnectedStatus, initTerra, initTerraConnection } from './terra';
export { handleAppleHealthReconnection, removeConnection, requestNewConnection } from './trackers';
