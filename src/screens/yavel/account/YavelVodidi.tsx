/** The tab's button leads back to the ERP; there is nothing to show. */
export default (): null => null;
