type UpperSnake<Name extends string> = Name extends `${infer First}${infer Rest}`
  ? First extends Lowercase<First>
    ? `${Uppercase<First>}${UpperSnake<Rest>}`
    : `_${First}${UpperSnake<Rest>}`
  : '';

// biome-ignore lint/suspicious/noExplicitAny: a creator may take any arguments
type Creators = Record<string, (...args: any[]) => object>;

type ActionFamily<Family extends Creators> = {
  readonly [Name in keyof Family & string]: ((
    ...args: Parameters<Family[Name]>
  ) => { type: UpperSnake<Name> } & ReturnType<Family[Name]>) & { readonly type: UpperSnake<Name> };
};

const upperSnake = (name: string) => name.replace(/[A-Z]/g, '_$&').toUpperCase();

/**
 * Makes a table of action creators. `setPushToken` creates actions of the type "SET_PUSH_TOKEN", with the fields that
 * its function returns. Each creator also has its `type`, so that reducers and bindings can refer to the creator.
 */
export function actionFamily<const Family extends Creators>(family: Family): ActionFamily<Family> {
  const creators = Object.entries(family).map(([name, fields]) => {
    const type = upperSnake(name);
    return [name, Object.assign((...args: unknown[]) => ({ type, ...fields(...args) }), { type })];
  });
  return Object.fromEntries(creators);
}
