#pragma once

#include "game/minigames/merge/network/FullNetworkMeta.h"
#include "game/minigames/merge/network/UserNetworkState.h"
#include "game/network/requests/BaseRequest.h"

// The endpoints of the game's backend.
namespace minigames::merge {

// By cell, the picture of the tile that closes it.
using ClosedCellsSprites = std::map<std::pair<int, int>, int>;

// Keys that are no cells are left out. Without an answer there are none.
Task<ClosedCellsSprites> ClosedCellsIn(Task<std::optional<network::JsonObject>> answer);

struct TutorialNetworkState {
  std::vector<std::string> StepIds;

  void Fields(engine::Fields& f);
};

Task<std::set<std::string>> StepsIn(Task<std::optional<TutorialNetworkState>> answer);

struct UserStateData {
  // The game should begin anew, as its content has changed.
  bool Reload = false;

  void Fields(engine::Fields& f);
};

using GameStartPostRequest = network::BasePostRequest<"v1", "game/start">;
using UserStateGetRequest = network::BaseGetRequest<"v1", "game/state", UserNetworkState>;

struct BoardTilemapGetRequest : network::BaseGetRequest<"v1", "boards/tilemap", network::JsonObject> {
  using BaseGetRequest::BaseGetRequest;
  auto GetAsync() const { return ClosedCellsIn(BaseGetRequest::GetAsync()); }
};

struct TutorialPassedStepsGetRequest : network::BaseGetRequest<"v1", "game/tutorial/steps", TutorialNetworkState> {
  using BaseGetRequest::BaseGetRequest;
  auto GetAsync() const { return StepsIn(BaseGetRequest::GetAsync()); }
};

struct TutorialPassStepPostRequest : network::BasePostRequest<"v1", "game/tutorial/steps"> {
  using BasePostRequest::BasePostRequest;
  auto PostAsync(std::string_view stepId) const {
    return BasePostRequest::PostAsync({}, network::SubPath("{}", stepId));
  }
};

struct UserStateSyncPostRequest : network::BasePostRequest<"v3", "game/changeset", UserStateData> {
  using BasePostRequest::BasePostRequest;
  // The operations in their order, and the version of the content that they were made with.
  auto PostAsync(std::vector<Json> changes, const std::string& version) const {
    return BasePostRequest::PostAsync(
        Json{{"changes", std::move(changes)}, {"version", version.empty() ? Json() : Json(version)}});
  }
};

using MetaVersionGetRequest = network::BaseGetRequest<"v1", "meta/version", VersionNetworkMeta>;
using ItemsMetaGetRequest = network::BaseGetRequest<"v1", "items/meta", std::vector<ItemNetworkMeta>>;
using SequenceMetaGetRequest = network::BaseGetRequest<"v1", "items/sequence", std::vector<SequenceNetworkMeta>>;
using OrderPoolMetaGetRequest = network::BaseGetRequest<"v1", "orders/pool/meta", std::vector<OrderPoolNetworkMeta>>;
using OrderBoxMetaGetRequest = network::BaseGetRequest<"v1", "orders/box/meta", std::vector<OrderBoxNetworkMeta>>;

}  // namespace minigames::merge
