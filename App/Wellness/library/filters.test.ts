import type { ContentItem } from '../../Services/contentRecords';
import {
  countItemsBasedOnNewFilters,
  countModifiedFilters,
  INITIAL_LIBRARY_FILTERS,
  type LibraryFilters,
} from './filters';

const forKidneys = { boolean_operator: 'OR', services: [{ service_id: 'kidneys' }] };

const passes = (item: Partial<ContentItem>, filters: Partial<LibraryFilters>, services = {}) =>
  countItemsBasedOnNewFilters(
    [{ id: 's', name: 's', title: 'S', data: [{ id: '1', title: 'Entry', locale: 'en', content: 'text', ...item }] }],
    { language: 'en', filters: { ...INITIAL_LIBRARY_FILTERS, ...filters }, eligibleServices: services },
  ).itemsCount === 1;

test.each<[string, Partial<ContentItem>, Partial<LibraryFilters>, boolean]>([
  ['an article among articles', {}, { content: ['content'] }, true],
  ['an article among videos', {}, { content: ['video'] }, false],
  ['a video whose file is missing', { video: null }, { content: ['video'] }, true],
  ['a French entry for beginners', { difficulty: 'débutant' }, { difficulty: ['Beginner'] }, true],
  ['an advanced entry for beginners', { difficulty: 'Advanced' }, { difficulty: ['Beginner'] }, false],
  ['an entry with an unknown level', { difficulty: 'constructor' }, {}, false],
  ['an entry without a level', {}, { difficulty: [] }, true],
  ['90 minutes without an upper limit', { length: 90 }, { length: [10, 60] }, true],
  ['9 minutes, from 10', { length: 9 }, { length: [10, 60] }, false],
  ['30 minutes, up to 30', { length: 30 }, { length: [0, 30] }, true],
  ['31 minutes, up to 30', { length: 31 }, { length: [0, 30] }, false],
  ['an unknown length', {}, { length: [10, 35] }, true],
  ['another language', { locale: 'fr' }, {}, false],
  ['the right language, in its other field', { locale: undefined, language: 'en' }, {}, true],
  ['no language', { locale: undefined }, {}, false],
  ['a service that the member doesn’t have', { service_filter: forKidneys }, {}, false],
])('whether an entry passes the filters: %s', (_, item, filters, isShown) => {
  expect(passes(item, filters)).toBe(isShown);
});

test('an entry for a service that the member has is shown', () => {
  expect(passes({ service_filter: forKidneys }, {}, { kidneys: {} })).toBe(true);
});

test('the badge counts unchecked options, and a limited length as one', () => {
  expect(countModifiedFilters(INITIAL_LIBRARY_FILTERS)).toBe(0);
  expect(countModifiedFilters({ content: ['content'], difficulty: ['Beginner', 'Advanced'], length: [5, 60] })).toBe(4);
});
