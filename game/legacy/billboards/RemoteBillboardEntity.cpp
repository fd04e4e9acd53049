/*
 * Fetches the list of billboards from the backend and turns it into posters. The constructor ties
 * the target logic to _billboards and starts LoadConfig, which passes the first readable answer on
 * to ShowBillboards. Until that has run, _billboards is null and the two callbacks do nothing for
 * the views they are given.
 */
#include "game/legacy/billboards/RemoteBillboardEntity.h"

#include "game/api/endpoints/TownRequests.h"
#include "game/api/requests/Api.h"
#include "game/content/LoadUntilThere.h"
#include "game/legacy/billboards/BillboardTargetLogic.h"
#include "game/legacy/billboards/BillboardsEntity.h"

namespace legacy {

namespace {

// A response that ReadConfig can't use costs one attempt. After the second of them LoadConfig logs
// an error, and _billboards stays null.
constexpr int AttemptCount = 2;

// Nothing when there is no list in it.
std::optional<std::vector<data::Billboard>> ReadConfig(const api::ApiResponse& response) {
  // An empty list still counts as a config and ends the asking. A failed response, or one where
  // the list is missing or null, leaves this unset and leads to the next attempt.
  std::optional<std::vector<data::Billboard>> config;
  if (!response.Success) return config;
  api::ReadJson(response.Bytes, "Billboards", [&](const Json& data) {
    if (auto* list = api::HasNotNullChild(data, "billboards")) config = FromJson<std::vector<data::Billboard>>(*list);
  });
  return config;
}

}  // namespace

// Billboards that are there before the backend has answered get their posters then.
RemoteBillboardEntity::RemoteBillboardEntity(Ref<BillboardTargets> targets)
    : _loader(AddTo(this, New<content::KeyedAssetLoader>())) {
  AddTo(this, New<BillboardTargetLogic>({
                  .Targets = std::move(targets),
                  .LoadBillboard =
                      [this](const auto& view) {
                        if (_billboards) _billboards->LoadBillboard(view);
                      },
                  .UnloadBillboard =
                      [this](const auto& view) {
                        if (_billboards) _billboards->UnloadBillboard(view);
                      },
              }));
  LoadConfig();
}

Task<> RemoteBillboardEntity::LoadConfig() {
  for (int attempt = 0; attempt < AttemptCount; ++attempt) {
    auto response = co_await The<api::Api>().Get<api::ApiBillboardsGet>()->ExecuteUntilAnswered(*this);
    // The entity may be disposed of during the wait, and then nothing may be added to it any more.
    if (IsDisposed()) co_return;
    if (auto config = ReadConfig(*response)) co_return ShowBillboards(std::move(*config));
  }
  Log::Error("RemoteBillboards: invalid config");
}

void RemoteBillboardEntity::ShowBillboards(std::vector<data::Billboard> config) {
  auto load = [this](std::string key) { return content::LoadUntilThere<Texture>(*this, _loader, std::move(key)); };
  _billboards = AddTo(this, New<BillboardsEntity>({.Config = std::move(config), .GetTextureAsync = load}));
  _billboards->LoadAllBillboards();
}

}  // namespace legacy
