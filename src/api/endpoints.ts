import type { My } from './endpoints/my'
import type { Messages } from './endpoints/messages'
import type { Tongj } from './endpoints/tongj'
import type { Az } from './endpoints/az'
import type { Ch } from './endpoints/ch'
import type { Common } from './endpoints/common'
import type { Fwfw } from './endpoints/fwfw'
import type { Fwfwagent } from './endpoints/fwfwagent'
import type { Hy } from './endpoints/hy'
import type { Index } from './endpoints/index'
import type { Jz } from './endpoints/jz'
import type { Jzs } from './endpoints/jzs'
import type { Login } from './endpoints/login'
import type { Users } from './endpoints/users'
import type { Wxpay } from './endpoints/wxpay'
import type { Zpqz } from './endpoints/zpqz'
import type { Zx } from './endpoints/zx'

/**
 * Every endpoint with the type of its reply's `data`, one file per folder of the service. Where the type is
 * `unknown`, the caller supplies it.
 */
export interface Replies extends My, Messages, Tongj, Az, Ch, Common, Fwfw, Fwfwagent, Hy, Index, Jz, Jzs, Login, Users, Wxpay, Zpqz, Zx {}

/** A path is always written whole, so that a search and the compiler find every use. */
export type Endpoint = keyof Replies

/** A few dictionaries take their id in the query string. */
export type EndpointWithQuery = `${Endpoint}?type_id=${number}`

export type DescribedEndpoint = { [E in Endpoint]: unknown extends Replies[E] ? never : E }[Endpoint]
