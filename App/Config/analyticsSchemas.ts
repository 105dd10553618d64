export type AnalyticsSchemas = {
  /** `properties` are defaults for what the caller leaves out. `entities` are sent along while they are attached. */
  events: Record<string, { schema: string; properties?: Record<string, string>; entities?: string[] }>;
  entities: Record<string, { schema: string; data: Record<string, string> }>;
};

const schema = (name: string, version = '1-0-0') => `iglu:co.tessarin/${name}/jsonschema/${version}`;

const appAndTenant = ['app_info', 'tenant'];

/** Everything that may be reported to analytics. The collector refuses events without a schema. */
export const analyticsSchemas: AnalyticsSchemas = {
  events: {
    button_click: {
      schema: schema('button_click'),
      properties: { button_value: 'undefined' },
      entities: appAndTenant,
    },
    banner_view: { schema: schema('banner_view'), properties: { banner_name: 'undefined' }, entities: appAndTenant },
    navigation: { schema: schema('navigation'), properties: { screen_name: 'undefined' } },
    deep_link_opened: { schema: schema('deep_link_opened'), entities: appAndTenant },
    deep_link_expired: { schema: schema('deep_link_expired'), entities: appAndTenant },
    deep_link_rejected: { schema: schema('deep_link_rejected'), entities: appAndTenant },
    video_quality_change: {
      schema: schema('video_quality_change'),
      properties: { previous_value: 'OK', value: 'OK' },
      entities: appAndTenant,
    },
    video_progress: { schema: schema('video_progress', '1-0-1'), entities: appAndTenant },
    audio_progress: { schema: schema('audio_progress', '1-0-2'), entities: appAndTenant },
    health_resource_search_requested: { schema: schema('health_resource_search_request'), entities: appAndTenant },
    health_resource_result_clicked: { schema: schema('health_resource_result_click'), entities: appAndTenant },
    choice_search_source_results_displayed: {
      schema: schema('choice_search_source_results_displayed'),
      entities: ['app_info', 'episode', 'tenant'],
    },
    cms_content_loaded: { schema: schema('cms_content_loaded'), entities: appAndTenant },
  },
  entities: {
    app_info: { schema: schema('app_info'), data: { brand_id: 'qel' } },
    banner_context: { schema: schema('banner_context'), data: { banner_name: 'unknown' } },
    episode: { schema: schema('episode'), data: { id: 'unknown' } },
    tenant: { schema: schema('tenant'), data: {} },
  },
};
