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
 * A table of action creators: `setPushToken` makes actions of the type "SET_PUSH_TOKEN", whose fields are what its
 * function returns. The type also stands on the creator, so that reducers and bindings name the creator itself.
 */
export function actionFamily<const Family extends Creators>(family: Family): ActionFamily<Family> {
  const creators = Object.entries(family).map(([name, fields]) => {
    const type = upperSnake(name);
    return [name, Object.assign((...args: unknown[]) => ({ type, ...fields(...args) }), { type })];
  });
  return Object.fromEntries(creators);
}
