/*
 * Answers requests for the built browser app with files from one directory. Each request is mapped
 * to a path, and `load` looks the file up on disk and keeps its content in a map that belongs to
 * one `webApp` call. The handler then settles the headers, and ends with a 304 or with the body,
 * compressed where that applies. As the disk is asked on each request, a new build shows without a
 * restart.
 */
import { createHash } from 'node:crypto';
import { promises as fs } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import path from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
};
/**
 * The fallback type application/octet-stream matches too, while JPEG, PNG, WebP and WOFF go out as
 * they are.
 */
const compressible = /^(text|application|image\/svg|image\/x-icon|font\/ttf)/;

const encoders = {
  br: (content: Buffer) =>
    promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: (content: Buffer) => promisify(gzip)(content),
};

interface Page {
  version: string;
  content: Buffer;
  tag: string;
  /**
   * Holds promises, not buffers, so that requests arriving during a compression wait for the same
   * one.
   */
  encoded: Partial<Record<keyof typeof encoders, Promise<Buffer>>>;
}

const load = async (file: string, cache: Map<string, Page>): Promise<Page | null> => {
  const facts = await fs.stat(file).catch(() => null);
  if (!facts?.isFile()) return null;
  // A new time or size leads to a new page object, which drops the old compressed forms as well.
  const version = `${facts.mtimeMs}/${facts.size}`;
  const known = cache.get(file);
  if (known?.version === version) return known;
  const content = await fs.readFile(file);
  const tag = createHash('sha256').update(content).digest('base64url').slice(0, 20);
  const page = { version, content, tag, encoded: {} };
  cache.set(file, page);
  return page;
};

const notBuilt = `<!doctype html><meta charset="utf-8"><title>Not built yet</title>
<p>The browser app isn't built yet. <code>npm start</code> builds it; the service itself is running.</p>`;

/** Serves the built browser app from `root`; addresses of its pages all answer with its first page. */
export const webApp = (root: string) => {
  const cache = new Map<string, Page>();
  return async (request: IncomingMessage, response: ServerResponse, pathname: string): Promise<void> => {
    // The leading slash keeps `..` from climbing above the top: `/../../x` becomes `/x` before it
    // is joined to `root`.
    const wanted = path.join(root, path.normalize(`/${pathname}`));
    const isAsset = path.extname(wanted) !== '';
    let file = wanted;
    let page = await load(file, cache);
    // `/` is a directory, so it ends up here as well. `file` has to change along with `page`,
    // because the type and the caching are read from its name.
    if (!page && !isAsset) {
      file = path.join(root, 'index.html');
      page = await load(file, cache);
    }
    if (!page) {
      response.writeHead(isAsset ? 404 : 503, { 'Content-Type': 'text/html; charset=utf-8' });
      response.end(isAsset ? 'Not found' : notBuilt);
      return;
    }

    const type = types[path.extname(file)] ?? 'application/octet-stream';
    const accepted = String(request.headers['accept-encoding'] ?? '');
    const encoding = !compressible.test(type)
      ? undefined
      : (['br', 'gzip'] as const).find((name) => new RegExp(`\\b${name}\\b`).test(accepted));
    // Each encoding has its own bytes and so needs its own tag: `"abc"` plain, `"abc-br"` with
    // Brotli.
    const tag = `"${page.tag}${encoding ? `-${encoding}` : ''}"`;
    // The build puts a hash of the content into the names of scripts and pictures, so those never change.
    const isHashed = /[.-][0-9a-f]{20,}\./.test(path.basename(file));
    const headers = {
      'Content-Type': type,
      'Cache-Control': isHashed ? 'public, max-age=31536000, immutable' : 'no-cache',
      ETag: tag,
      Vary: 'Accept-Encoding',
      'X-Content-Type-Options': 'nosniff',
    };
    // Comes before the compression, so an unchanged file costs none.
    if (request.headers['if-none-match'] === tag) {
      response.writeHead(304, headers).end();
      return;
    }
    const content = encoding
      ? await (page.encoded[encoding] ??= encoders[encoding](page.content))
      : page.content;
    response.writeHead(200, {
      ...headers,
      'Content-Length': content.length,
      ...(encoding ? { 'Content-Encoding': encoding } : {}),
    });
    response.end(request.method === 'HEAD' ? undefined : content);
  };
};
