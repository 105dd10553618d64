import { builtIn } from './builtIn';

/** The placeholders, tags and marks of every text, by the text's path. */
function partsByKey(tree: object, path = ''): Map<string, string> {
  return new Map(
    Object.entries(tree).flatMap(([name, entry]) =>
      typeof entry === 'string'
        ? [[path + name, (entry.match(/{{\w+}}|<\/?\d+>|\[\[|\]\]/g) ?? []).sort().join(' ')] as const]
        : [...partsByKey(entry, `${path}${name}.`)],
    ),
  );
}

// The French wording does not need the placeholders of these.
const MEANT_TO_DIFFER = ['ChangeEmailConfirmationScreen.description', 'HomeScreen.scopeOfPractice.title'];

test('a French text has the placeholders, tags and marks of the English one', () => {
  const french = partsByKey(builtIn.fr);
  const different = [...partsByKey(builtIn.en)].filter(([key, parts]) => french.get(key) !== parts);
  expect(different.map(([key]) => key)).toEqual(MEANT_TO_DIFFER);
});
