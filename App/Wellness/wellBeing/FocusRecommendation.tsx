import { useState } from 'react';
import { I18n } from '../../I18n/I18n';
import type { WbiRecommendation } from '../state/recommendations';
import { ArticlesDrawer } from './ArticlesDrawer';
import { DefaultRecommendation } from './DefaultRecommendation';
import { FocusChart } from './FocusChart';
import { HabitDrawer } from './HabitDrawer';

type Props = WbiRecommendation & { score?: number; score_range?: string; limitedSpace?: boolean };

/** The area of life to look after first, with habits and articles that help. */
export function FocusRecommendation({ sources, score, score_range, limitedSpace, ...advice }: Props) {
  const [opened, setOpened] = useState<string>();
  const lastOf = (name: string) => advice.actions?.findLast(({ action }) => action === name);
  const [habits, articles] = [lastOf('show_habits'), lastOf('show_articles')];
  const drawer = (name: string) => ({ isVisible: opened === name, onClose: () => setOpened(undefined) });
  return (
    <>
      <FocusChart
        breakdown={sources?.breakdown}
        focus={sources?.focus}
        score_range={score_range}
        limitedSpace={limitedSpace}
      />
      <DefaultRecommendation {...advice} score={score} onActionPress={({ action }) => setOpened(action)} />
      {habits && (
        <HabitDrawer
          {...drawer('show_habits')}
          title={I18n.serverString(habits.description)}
          category={habits.habits_category}
        />
      )}
      {articles && (
        <ArticlesDrawer
          {...drawer('show_articles')}
          title={I18n.serverString(articles.text)}
          category={articles.articles_category}
          subcategory={articles.articles_subcategory}
        />
      )}
    </>
  );
}
