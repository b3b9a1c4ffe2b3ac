import '@/app'
