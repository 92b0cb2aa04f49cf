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
import type { Option } from './types'

/**
 * Every endpoint with the type of its reply's `data`, one file per folder of the service. The owner of a row type
 * declares the replies that carry it beside that type, and every reader infers from there:
 *
 *     declare module '@/api/endpoints' { interface Replies { 'api/az/installList': PagedList<ProviderRow> } }
 *
 * One left at `unknown` is read by nobody, in one way only, or in a way that depends on the request: its readers name the
 * type in their calls.
 */
export interface Replies extends My, Messages, Tongj, Az, Ch, Common, Fwfw, Fwfwagent, Hy, Index, Jz, Jzs, Login, Users, Wxpay, Zpqz, Zx {}

/** A path is always written whole, so that a search and the compiler find every use. */
export type Endpoint = keyof Replies

/** A few dictionaries take their id in the query string. */
export type WithQuery<E extends Endpoint> = E | `${E}?type_id=${number}`

/** The endpoints whose reply has a declared type. */
export type DescribedEndpoint = { [E in Endpoint]: unknown extends Replies[E] ? never : E }[Endpoint]

/** The endpoints that may answer with a `T`: those declared to, and those without a declared type. */
export type EndpointFor<T> = { [E in Endpoint]: unknown extends Replies[E] ? E : Replies[E] extends T ? E : never }[Endpoint]

/** The endpoints that may answer with the entries of a dictionary. */
export type OptionsEndpoint = EndpointFor<Option[] | null>
