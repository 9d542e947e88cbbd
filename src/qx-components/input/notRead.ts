/** Stands for a name that could not be read: a field that holds something must not look empty, nor show an id. */
export const NOT_READ = '加载失败，点击重试'
