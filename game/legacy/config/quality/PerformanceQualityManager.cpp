/*
 * Asks the backend for performance settings and starts a PerformanceQualityEntity with them, or
 * with the bundled config if none could be read. The bundled config is loaded first, so the
 * handler for low memory has settings from the start. Whichever config is chosen then replaces it
 * for that handler as well.
 */
#include "game/legacy/config/quality/PerformanceQualityManager.h"

#include "engine/assets/Assets.h"
#include "engine/assets/CatalogFile.h"
#include "engine/base/Log.h"
#include "engine/device/Machine.h"
#include "engine/streams/MessageBroker.h"
#include "game/analytics/older/TechAnalyticMetricData.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/requests/Api.h"
#include "game/config/quality/PerformanceQualityEntity.h"

namespace legacy {

namespace {

void TellTier(int level) {
  The<MessageBroker>().Publish(analytics::TechAnalyticMetricData{"tier", std::to_string(level)});
}

}  // namespace

PerformanceQualityManager::PerformanceQualityManager()
    : _config(The<Assets>().Load<config::PerformanceConfig>("config/PerformanceConfig")) {
  // The config is read at the time of the event, so after InitByConfig the new settings decide
  // about the clean-up.
  AddTo(this, The<Machine>().LowMemory().Subscribe([this] {
    if (_config->RunCleanUpOnLowMemory) The<Assets>().UnloadUnused();
  }));
}

Task<> PerformanceQualityManager::LoadSettings() {
  Ref<config::PerformanceConfig> settings;
  // Runs only if the answer could be read as JSON; otherwise settings stays null, which is the
  // sign to fall back.
  auto read = [&](const Json& data) { settings = FromJson<Ref<config::PerformanceConfig>>(data); };
  try {
    auto request = The<api::Api>().Get<api::ApiPerformanceSettings>();
    auto response = co_await request->ExecuteWithTimeOut(5, 15, {}, api::Failures::Silent);
    if (!IsDisposed()) api::ReadJson(response->Bytes, "PerformanceConfig", read);
  } catch (const OperationCancelled&) {
    // A cancelled request must not count as a failed one, or the handler below would log an error
    // and the fallback would go ahead.
    throw;
  } catch (const Failure& failure) {
    Log::Error("{} Using default settings", failure.what());
  }
  // The object may have been disposed during the request, and then no entity may be added to it.
  if (IsDisposed()) co_return;
  if (!settings) co_return InitByConfig(_config);
  Log::Info("ApiPerformanceSettings parsed with {} tiers, using them", settings->DeviceTiers.size());
  InitByConfig(settings);
  // Applies to the backend's settings alone; with 0 or less the catalog keeps the limit that it
  // has.
  if (settings->MaxConcurrentRequests > 0) CatalogFile::SetMostDownloadsAtOnce(settings->MaxConcurrentRequests);
}

void PerformanceQualityManager::InitByConfig(Ref<config::PerformanceConfig> config) {
  _config = config;
  AddTo(this, New<config::PerformanceQualityEntity>(
                  {.Config = std::move(config), .MeasuresOnlyToAdjust = true, .LevelChosen = TellTier}));
}

}  // namespace legacy
