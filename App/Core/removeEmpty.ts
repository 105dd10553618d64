/** Removes all fields that are null or undefined, at any depth. Changes the record itself; lists keep their length. */
export function removeEmpty<Value extends object>(record: Value): Value {
  for (const [key, value] of Object.entries(record)) {
    if (value === null || value === undefined) delete record[key as keyof Value];
    else if (typeof value === 'object') removeEmpty(value);
  }
  return record;
}
