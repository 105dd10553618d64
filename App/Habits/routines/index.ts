export { getCategories, getHabitContent, getSingleHabit, getTopics } from './catalogue';
export { doneHabit, removeHabit, removeHabitPrompt, startHabit, undoneHabit, updateHabitPrompt } from './changes';
export {
  getDailyProgressList,
  getHabitList,
  getSingleHabitProgress,
  getSingleHabitStats,
  readShownDays,
} from './days';
export {
  cancelAllHabitLocalNotifications,
  ensureNotificationParity,
  getAllNotificationConfigurations,
  getNotificationConfigurations,
  onHabitNotificationFeatureChange,
  updateNotificationConfiguration,
} from './reminders';
