#pragma once

#include "engine/tasks/Task.h"
#include "game/data/loot/Pinatas.h"

namespace town::attractions {

// How an attraction asks about its pinata, and claims from it. Both answer nothing when the backend has failed.
using GetPinataFunction = std::function<Task<std::optional<data::PinataAvalibility>>(std::string id)>;
using GetPinataRewardFunction = std::function<Task<std::optional<data::PinataCollectReward>>(std::string id)>;

}  // namespace town::attractions
