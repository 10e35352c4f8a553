import type { Endpoint, PageOf } from '@/api/endpoint';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { distinct } from './assetStates';

type Providers = Endpoint<object, PageOf<{ providerName?: string }> | undefined>;

/** The companies that have sold assets, by their names. */
export const providersOf = (load: Providers): ChoiceLoader => distinct(choices(load, 'providerName', 'providerName'));
