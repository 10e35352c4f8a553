interface NamedPartner {
  shortname?: string;
  /** Some methods use this name for `shortname`. */
  shortName?: string;
  companyName?: string;
}

/** The name that people use for a company. Not every company has a short name. */
export const partnerName = ({ shortname, shortName, companyName }: NamedPartner): string | undefined =>
  shortname || shortName || companyName;
