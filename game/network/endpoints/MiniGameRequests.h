/*
 * Declares the calls around mini-games: their status, the start and failure of a level, a random
 * start, and the items of the match-three game. `MiniGameLevelRequest` is the shared shape of
 * three of them and fills the query and, where the body is `MiniGameRequestParams`, the body from
 * the same two arguments. A random start has no level to give, so its query goes without one.
 */
#pragma once

#include "game/data/minigames/Match3Items.h"
#include "game/data/minigames/MiniGameAnswers.h"
#include "game/network/requests/BaseRequest.h"

namespace network {

struct MiniGameRequestParams {
  std::string BusinessId;
  int Level = 0;

  void Fields(engine::Fields& f);
};

struct StartRandomRequestParams {
  std::string MiniGameBusinessId;

  void Fields(engine::Fields& f);
};

RequestParamHelper MiniGameQuery(std::string_view businessId, std::optional<int> level = {});

// Tells that a level begins or ends. The query names game and level, and some routes want them in the body, too.
template <PathText Path, class Body, class T = void>
struct MiniGameLevelRequest : BasePostRequest<"v1", Path, T> {
  using Base = BasePostRequest<"v1", Path, T>;

  using Base::Base;
  Task<Answer<T>> PostAsync(const std::string& businessId, int level) const {
    Body body;
    // For another body type the assignment is not even compiled, so `EmptyNetworkData` need not
    // accept these two values and `MiniGameFailRequest` tells game and level in the query alone.
    if constexpr (std::is_same_v<Body, MiniGameRequestParams>) body = {businessId, level};
    return Base::PostAsync(std::move(body), {}, MiniGameQuery(businessId, level));
  }
};

using MiniGamesStatusRequest = BaseGetRequest<"v1", "mini-game/status", std::vector<data::MiniGameStatus>>;
using MiniGameStartRequest = MiniGameLevelRequest<"mini-game/start", MiniGameRequestParams>;
using MiniGameFailRequest = MiniGameLevelRequest<"mini-game/fail", EmptyNetworkData, data::MiniGameFailData>;

struct StartRandomRequest : BasePostRequest<"v1", "mini-game/random/start", data::StartRandomData> {
  using BasePostRequest::BasePostRequest;
  auto PostAsync(const std::string& businessId) const {
    return BasePostRequest::PostAsync(StartRandomRequestParams{businessId}, {}, MiniGameQuery(businessId));
  }
};

using FailRandomRequest = MiniGameLevelRequest<"mini-game/random/fail", MiniGameRequestParams>;

using Match3ItemsRequest = BaseGetRequest<"v2", "mini-game/match3/items", data::Match3Items>;

class UseMatch3ItemRequest : public BasePostRequest<"v2", "mini-game/match3/items"> {
 public:
  UseMatch3ItemRequest(Ref<INetworkClient> client, data::Match3ItemType type)
      : BasePostRequest(std::move(client)), _type(type) {}

  // The type was fixed by the constructor, so one object serves one kind of item, and a new kind
  // needs a new object.
  auto PostAsync() const { return BasePostRequest::PostAsync({}, SubPath("{}/use", _type)); }

 private:
  data::Match3ItemType _type;
};

}  // namespace network
