import type { ComponentType } from 'react';
import type { useShare } from './share';

type CamelCase<Words extends string> = Words extends `${infer First} ${infer Rest}`
  ? `${Uncapitalize<First>}${Capitalize<CamelCase<Rest>>}`
  : Uncapitalize<Words>;

/** Turns "share title" into "shareTitle". */
const camelCase = (words: string) =>
  words.replace(/\s+(\S)/g, (_, first: string) => first.toUpperCase()).replace(/^./, (first) => first.toLowerCase());

type Own<Props, Name extends string> = Omit<Props, CamelCase<`${Name}${'' | ' message' | ' url' | ' title'}`>>;

/** Passes the functions to share something to a component, in props that begin with `name`. */
export function withShare<Props extends object, Name extends string = 'share'>(
  Component: ComponentType<Props>,
  useShareHook: (
    props: Own<Props, Name> & { name: string },
  ) => Pick<ReturnType<typeof useShare>, 'share' | 'message' | 'url' | 'title'>,
  name = 'share' as Name,
): ComponentType<Own<Props, Name>> {
  function WithShare(props: Own<Props, Name>) {
    const { share, message, url, title } = useShareHook({ ...props, name });
    const shared = {
      [camelCase(name)]: share,
      [camelCase(`${name} message`)]: message,
      [camelCase(`${name} url`)]: url,
      [camelCase(`${name} title`)]: title,
    };
    return <Component {...({ ...props, ...shared } as unknown as Props)} />;
  }
  WithShare.displayName = `WithShareComponent(${Component.displayName || Component.name || 'Component'})`;
  return WithShare;
}
