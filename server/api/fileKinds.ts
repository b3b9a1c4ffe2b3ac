const megabyte = 1024 * 1024

/**
 * What people may upload: nothing that a browser would run. A file is known by how its content begins, whatever its
 * sender calls it.
 */
export const fileKinds = {
  picture: {
    bytes: 20 * megabyte,
    formats: {
      jpg: /^\xff\xd8\xff/,
      png: /^\x89PNG\r\n\x1a\n/,
      gif: /^GIF8[79]a/,
      webp: /^RIFF.{4}WEBP/s,
      heic: /^.{4}ftyp(hei[cmsx]|hev[cx]|mif1|msf1)/s,
    },
  },
  video: {
    bytes: 200 * megabyte,
    formats: {
      mp4: /^.{4}ftyp(iso.|mp4.|avc1|M4V.|3g..|dash|MSNV|XAVC)/s,
      mov: /^.{4}(ftypqt|moov|mdat|wide)/s,
      webm: /^\x1a\x45\xdf\xa3.*webm/s,
      mkv: /^\x1a\x45\xdf\xa3.*matroska/s,
    },
  },
  document: {
    bytes: 20 * megabyte,
    formats: {
      pdf: /^%PDF-/,
      doc: /^\xd0\xcf\x11\xe0\xa1\xb1\x1a\xe1/,
      docx: /^PK\x03\x04.{26}(\[Content_Types\]|_rels\/|docProps\/|word\/)/s,
    },
  },
}

export type FileKind = keyof typeof fileKinds

/** So many bytes tell all formats apart. */
export const headLength = 64

/** Which of the kinds a file is that begins so, and the ending that its name should have. */
export function formatOf(head: Buffer, kinds: readonly FileKind[]) {
  const text = head.toString('latin1', 0, headLength)
  for (const kind of kinds) {
    const [ending] = Object.entries(fileKinds[kind].formats).find(([, pattern]) => pattern.test(text)) ?? []
    if (ending) return { kind, ending }
  }
  return undefined
}

export const megabytesOf = (kind: FileKind) => fileKinds[kind].bytes / megabyte
