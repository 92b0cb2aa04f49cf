export interface Wxpay {
  'api/wxpay/fwPay': unknown
  'api/wxpay/hyUser': unknown
  'api/wxpay/installPay': unknown
  'api/wxpay/installYuYue': unknown
  'api/wxpay/security_deposit_pay': unknown
}
