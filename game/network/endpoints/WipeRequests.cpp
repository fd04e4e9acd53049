/*
 * Boils the answer of a status call down to three states, where any status but `CLEARED` counts as
 * `NotCleared`.
 */
#include "game/network/endpoints/WipeRequests.h"

namespace network {

Task<WipeStatus> WipeStatusIn(Task<std::optional<data::GetWipeStatusResponse>> answer) {
  auto response = co_await answer;
  if (!response) co_return WipeStatus::Unknown;
  co_return response->Status == data::MiniGameCleanStatus::CLEARED ? WipeStatus::Cleared : WipeStatus::NotCleared;
}

}  // namespace network
