/** The type of the second language: the same keys as in the first one, with any texts. */
export type Texts<Tree> = Tree extends string
  ? string
  : Tree extends readonly unknown[]
    ? { readonly [Index in keyof Tree]: Texts<Tree[Index]> }
    : { readonly [Key in keyof Tree]: Texts<Tree[Key]> };
