/** The toast for a tap on the favourite button, by the state before it. */
export const favouriteToast = (status: unknown): string => (Number(status) === 1 ? '取消成功' : '收藏成功')
