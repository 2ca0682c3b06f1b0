import { config } from '../../core/config';
import { Fetch, TIMED_OUT } from '../../core/fetch';
import { tipped } from '../../core/page';
import { drawCopy, formPart, type PickedFile } from '../../platform/file-picker';

export interface NamedFile {
  file: PickedFile;
  name: string;
}

const MEGABYTES = 5;
/** Bytes up to which a picture that is no photo stays as it is. */
const LIGHT = 1_000_000;

/** Points of the longer side: enough to read a licence by, then what still goes through a slow line in time. */
const tries = [
  { longest: 2560, quality: 0.8 },
  { longest: 1600, quality: 0.7 },
  { longest: 1280, quality: 0.6 },
];

/** Photos are always drawn anew: they hold the place where they were taken. What can't be drawn stays as it is. */
async function prepare(picked: NamedFile, { longest, quality }: (typeof tries)[number], light: number): Promise<NamedFile> {
  const { file, name } = picked;
  const { fileSize = Infinity } = file;
  const isPhoto = /\.(jpe?g|heic)$/.test(name);
  if (name.endsWith('.gif') || (!isPhoto && fileSize <= light)) return picked;
  const copy = await drawCopy(file, longest, quality).catch(() => undefined);
  return copy && (isPhoto || copy.fileSize < fileSize) ? { file: copy, name: name.replace(/\w+$/, 'jpg') } : picked;
}

async function send({ file, name }: NamedFile) {
  const body = new FormData();
  body.append('uploadFile', formPart(file, name, 'image/jpeg'));
  const sending = new AbortController();
  const request = { method: 'POST', body, signal: sending.signal };
  const answer = await Fetch<string[]>('/common/uploadResource?resourceType=IMAGE', request).catch(tipped);
  // One that was given up would go on taking the line from the next.
  sending.abort();
  return answer;
}

/**
 * Stores a picture, a smaller one if that takes too long. Answers its address, or what keeps it from having one; nothing
 * where `Fetch` has told that.
 */
export async function storePicture(picked: NamedFile): Promise<{ address?: string; problem?: string }> {
  let sent: NamedFile | undefined;
  for (const size of tries) {
    const picture = await prepare(picked, size, sent ? 0 : LIGHT);
    if (picture === sent) break;
    if (picture.file.fileSize && picture.file.fileSize >= MEGABYTES * 1024 * 1024) {
      return { problem: `图片尺寸过大，请重新上传，不能超过${MEGABYTES}M` };
    }
    const answer = await send(picture);
    if (!answer) return {};
    const address = answer.code === config.SUCCESS_CODE ? answer.context?.[0] : undefined;
    if (answer.code !== TIMED_OUT) return address ? { address } : { problem: '上传失败' };
    sent = picture;
  }
  return { problem: '网络超时' };
}
