export const surveyAnswers = (): Record<string, 'ready' | 'none' | 'disabled'> => ({});
