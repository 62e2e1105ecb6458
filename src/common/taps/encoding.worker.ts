// Encodes the bitmap it receives as a PNG and posts back the file, or null if encoding fails.
onmessage = ({ data: picture }: MessageEvent<ImageBitmap>) => {
  const canvas = new OffscreenCanvas(picture.width, picture.height)
  canvas.getContext('bitmaprenderer')!.transferFromImageBitmap(picture)
  canvas.convertToBlob().then(postMessage, () => postMessage(null))
}
