interface VersionAnnouncement {
  announceTitle?: string | null
  announceName?: string | null
  versionContent?: string | null
  aunceAnnexList?: { storagePath?: string | null }[] | null
}

export interface VersionNote {
  announceName?: string | null
  announceTime?: string | null
  appFunVersionAunceList?: VersionAnnouncement[] | null
}

export type ReleaseSlide = ReturnType<typeof slidesOf>[number]

/**
 * A slide for each picture in the announcements. `key` is the number of the announcement. Announcements without
 * pictures are counted too.
 */
export const slidesOf = ({ appFunVersionAunceList }: VersionNote) =>
  (appFunVersionAunceList ?? []).flatMap(({ announceTitle, announceName, versionContent, aunceAnnexList }, index) =>
    (aunceAnnexList ?? []).flatMap(({ storagePath }) =>
      storagePath ? [{ key: index + 1, title: announceTitle || announceName, versionContent, storagePath }] : [],
    ),
  )
