/** `name`, or with the first free number before its ending: "plan (1).pdf". */
export function freeName(name: string, isTaken: (name: string) => boolean): string {
  const dot = name.lastIndexOf('.');
  const [stem, ending] = dot > 0 ? [name.slice(0, dot), name.slice(dot)] : [name, ''];
  let free = name;
  for (let number = 1; isTaken(free); number++) free = `${stem} (${number})${ending}`;
  return free;
}
