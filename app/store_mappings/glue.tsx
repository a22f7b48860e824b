/*
 * Draws the pages of the store mappings by the action of the route: "action" adds the form,
 * "index" the sidebar and the list, and anything else leaves the components as they came. The form
 * and the list each get their own half of the storeMappings state.
 */
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { TitleActionBar } from '../lib/views/title_action_bar';
import type { PageFunction } from '../page_function';
import { StoreMappingForm } from './views/store_mapping_form';
import { StoreMappingsListView } from './views/store_mappings_list_view';

export const StoreMappingsView: PageFunction<'storeMappings'> = (components, props) => {
  const { options, storeMappings, masterStore } = props;
  const { list, action } = storeMappings;
  // The form is added without the sidebar, and it alone is handed masterStore directly.
  if (options.action === 'action') {
    return [...components, <StoreMappingForm key="form" state={action} masterStore={masterStore} />];
  }
  if (options.action !== 'index') return components;
  return [
    ...withSidebar(components, props, {
      actionlet: (
        <TitleActionBar
          title="Store Mappings"
          iconAction={() => BUS.trigger(events.storeMappings.refresh)}
          analyticsCategory="store_mappings"
        />
      ),
    }),
    <StoreMappingsListView key="store-mappings" list={list.expel} subAction={options.subAction} />,
  ];
};
