/** A piece of a message that is drawn in one way. */
interface MessagePart {
  text: string;
  isHighlighted: boolean;
  /** The address that the piece belongs to. */
  link?: string;
}

const ADDRESS = /\b(?:https?:\/\/|mailto:|app:\/\/)[^\s<>"]+/gi;

/** The end of a sentence is no part of the address in it. */
const trimEnd = (address: string): string =>
  address.replace(address.includes('(') ? /[.,;:!?'*]+$/ : /[.,;:!?'*)]+$/, '');

/** Where the searched text stands first, in any case; the rest of the message stays plain. */
function findText(message: string, searchingText: string): [from: number, to: number] {
  const wanted = searchingText.trim().replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  const found = wanted ? new RegExp(wanted, 'iu').exec(message) : null;
  return found ? [found.index, found.index + found[0].length] : [0, 0];
}

/** Cuts a message where links and the searched text begin and end. */
export function splitMessage(message: string, searchingText = '', hasLinks = false): MessagePart[] {
  const [from, to] = findText(message, searchingText);
  const links = hasLinks
    ? [...message.matchAll(ADDRESS)].map(({ index, 0: address }) => {
        const link = trimEnd(address);
        return { link, start: index, end: index + link.length };
      })
    : [];
  const cuts = new Set([0, from, to, ...links.flatMap(({ start, end }) => [start, end]), message.length]);
  const ordered = [...cuts].sort((a, b) => a - b);
  return ordered.slice(1).map((end, i) => {
    const start = ordered[i]!;
    return {
      text: message.slice(start, end),
      isHighlighted: start >= from && end <= to,
      link: links.find((link) => start >= link.start && end <= link.end)?.link,
    };
  });
}
