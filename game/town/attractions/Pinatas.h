#pragma once

#include "engine/tasks/Task.h"
#include "game/data/loot/Pinatas.h"

namespace town::attractions {

// How an attraction asks about its pinata, and claims from it. When the backend has failed, a claim answers
// nothing, and a question what is known from before, if anything.
using GetPinataFunction = std::function<Task<std::optional<data::PinataAvalibility>>(std::string id)>;
using GetPinataRewardFunction = std::function<Task<std::optional<data::PinataCollectReward>>(std::string id)>;

}  // namespace town::attractions
