#pragma once

#include "game/data/minigames/MiniGameAnswers.h"
#include "game/network/requests/BaseRequest.h"

namespace network {

// Whether a game's progress is reset. `Unknown` is the answer of a call that failed.
enum class WipeStatus { Unknown, Cleared, NotCleared };

Task<WipeStatus> WipeStatusIn(Task<std::optional<data::GetWipeStatusResponse>> answer);

template <PathText Path>
struct WipeStatusGetRequest : BaseGetRequest<"v1", Path, data::GetWipeStatusResponse> {
  using Base = BaseGetRequest<"v1", Path, data::GetWipeStatusResponse>;

  using Base::Base;
  Task<WipeStatus> GetAsync() const { return WipeStatusIn(Base::GetAsync()); }
};

using Match3WipeStatusGetRequest = WipeStatusGetRequest<"mini-game/match3/clean/status">;
using WipeMatch3DeleteRequest = BaseDeleteRequest<"v1", "mini-game/match3/clean">;

// These two go to the merge-two game's own backend.
using MergeWipeStatusGetRequest = WipeStatusGetRequest<"clean/status">;
using WipeMergeDeleteRequest = BaseDeleteRequest<"v1", "clean">;

}  // namespace network
