import { watch } from 'vue'
import type { useForm } from '@/forms/form'
import { local } from '@/platform/local'
import { split } from '@/utils/text'
import type { Viewing } from './viewing'

/** `ViewingLetterDraft`: a letter that was not sent yet. */
interface Draft {
  /** The listing. */
  id: number | string
  from: Viewing
  /** The picked client. */
  key_a?: { title?: string }
  entrust_name?: string
  viewing_results_name?: string
  imageList?: string[]
}

declare module '@/platform/local' {
  interface LocalRecords {
    /** Unsent viewing letters, one for each listing. */
    RoomConfirm: Draft[]
  }
}

/** Signatures and photos are kept as addresses, so a letter is small; yet nobody needs the letters of last year. */
const kept = 30

const others = (id: number | string): Draft[] => (local.get('RoomConfirm') ?? []).filter((draft) => String(draft.id) !== String(id))

/** Keeps what was entered for a listing until its letter is sent. Gives what forgets it. */
export function useDraft({ record, names, fill }: ReturnType<typeof useForm<Viewing>>): () => void {
  const draft = local.get('RoomConfirm')?.find(({ id }) => String(id) === String(record.house_id))
  if (draft) {
    const { house_id, take_look_id } = record
    fill({
      ...draft.from,
      images: split(draft.from.images).length ? draft.from.images : (draft.imageList ?? []).join(','),
      house_id,
      take_look_id,
      visitor_id_name: draft.key_a?.title,
      entrust_id_name: draft.entrust_name,
      viewing_results_name: draft.viewing_results_name,
    })
  }

  const stop = watch([record, names], () => {
    const { house_id: id, images } = record
    const now: Draft = {
      id,
      from: { ...record },
      key_a: { title: names.visitor_id_name },
      entrust_name: names.entrust_id_name,
      viewing_results_name: names.viewing_results_name,
      imageList: split(images),
    }
    local.set('RoomConfirm', [...others(id), now].slice(-kept))
  })
  return () => {
    stop()
    local.set('RoomConfirm', others(record.house_id))
  }
}
