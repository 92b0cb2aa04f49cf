import { reactive } from 'vue'

export type Permission = 'location' | 'camera' | 'readAlbum' | 'writeAlbum' | 'call'

export interface PermissionTip {
  title: string
  text: string
}

/** Why the app asks; shown over the screen while the phone's own question is open. */
const tips: Record<Permission, PermissionTip> = {
  location: { title: '位置权限使用说明', text: '根据您的位置信息为您推荐周边的信息服务' },
  camera: { title: '摄像头权限使用说明', text: '调用摄像头拍摄照片上传' },
  readAlbum: { title: '访问相册权限使用说明', text: '访问相册选择照片上传' },
  writeAlbum: { title: '保存相册权限使用说明', text: '下载图片并保存图片到相册' },
  call: { title: '拨打权限使用说明', text: '使用手机拨打电话' },
}

export const permission = reactive({ tip: undefined as PermissionTip | undefined })

/** Refused at the last request: the phone won't ask, so there is nothing to explain. */
let refused: Permission | undefined

export async function explained<T>(name: Permission, request: () => Promise<T>, isRefusal: (cause: unknown) => boolean): Promise<T> {
  if (name !== refused) permission.tip = tips[name]
  try {
    const result = await request()
    refused = undefined
    return result
  } catch (cause) {
    refused = isRefusal(cause) ? name : undefined
    throw cause
  } finally {
    permission.tip = undefined
  }
}
