import { onScopeDispose, reactive, ref } from 'vue'
import { getToken } from '@/common/account/session'
import { isSuccess, send, showFailure } from '@/common/api/request'
import { uploadPath } from '@/config/settings'
import { showToast } from '@/kit/dialogs'
import { firstFault, type Checks } from '../components/checks'

/** A picture in the form that vant's uploader expects, with two more fields. */
export interface Picture {
  objectUrl: string
  isImage: true
  status: 'uploading' | 'done' | 'failed'
  message: string
  /** The server's record of the uploaded file. */
  annex?: object
  settled?: Promise<void>
}

export const pictureTypes = ['image/png', 'image/jpeg']

export function useUploads() {
  const pictures = ref<Picture[]>([])
  const checks: Checks<File> = [
    [file => !pictureTypes.includes(file.type), '仅支持jpg、jpeg、png格式'],
    [file => file.size > 5 * 1024 * 1024, '每张图片不可超过5M'],
    [() => pictures.value.length >= 4, '最多可上传四张'],
  ]

  function add(files: File[]) {
    for (const file of files) {
      const fault = firstFault(checks, file)
      if (fault) showToast(fault)
      else pictures.value.push(startUpload(file))
    }
  }

  function startUpload(file: File) {
    const objectUrl = URL.createObjectURL(file)
    addresses.push(objectUrl)
    const picture = reactive<Picture>({ objectUrl, isImage: true, status: 'uploading', message: '上传中' })
    picture.settled = upload(file).then(annex => {
      Object.assign(picture, annex ? { annex, status: 'done' } : { status: 'failed', message: '上传失败' })
    })
    return picture
  }

  /**
   * Waits for all uploads and returns the server's records of the files. If an upload has failed, a toast says so, and
   * the result is undefined.
   */
  async function annexList() {
    while (pictures.value.some(({ status }) => status === 'uploading'))
      await Promise.all(pictures.value.map(({ settled }) => settled))
    if (pictures.value.every(({ annex }) => annex)) return pictures.value.map(({ annex }) => annex)
    showToast('图片上传失败，请删除后重试')
  }

  const addresses: string[] = []
  onScopeDispose(() => addresses.forEach(address => URL.revokeObjectURL(address)))

  return { pictures, add, annexList }
}

/**
 * Uploads a file. It doesn't use `ask`, because `ask` opens the network page after a failure. Here the user can go on
 * typing, and the picture is marked as failed.
 */
async function upload(file: File) {
  const form = new FormData()
  form.append('4', file)
  const token = getToken()
  const reply = await send(uploadPath, form, 'POST')
  if (!reply) return undefined
  if (isSuccess(reply)) return reply.data && { ...reply.data, name: reply.data.fileName }
  showFailure(reply, uploadPath, token)
}
