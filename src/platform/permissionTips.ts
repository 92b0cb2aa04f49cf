/** Shown while the phone asks for a permission. Only older Android versions ask for the storage. */
export const permissionTips = {
  ACCESS_FINE_LOCATION: { title: '位置权限使用说明', text: '根据您的位置信息为您推荐周边的信息服务' },
  READ_EXTERNAL_STORAGE: { title: '访问相册权限使用说明', text: '访问相册选择照片上传' },
  WRITE_EXTERNAL_STORAGE: { title: '保存相册权限使用说明', text: '下载图片并保存图片到相册' },
} as const
