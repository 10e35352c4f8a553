interface NamedPartner {
  shortname?: string;
  /** What some methods call it. */
  shortName?: string;
  companyName?: string;
}

/** A company as people call it. Not all have a short name. */
export const partnerName = ({ shortname, shortName, companyName }: NamedPartner): string | undefined =>
  shortname || shortName || companyName;
