/** The shape that a second language must fill: the same keys, with texts of its own. */
export type Texts<Tree> = Tree extends string
  ? string
  : Tree extends readonly unknown[]
    ? { readonly [Index in keyof Tree]: Texts<Tree[Index]> }
    : { readonly [Key in keyof Tree]: Texts<Tree[Key]> };
