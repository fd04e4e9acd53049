#pragma once

#include "engine/tasks/Task.h"
#include "game/minigames/merge/network/FullNetworkMeta.h"

// The content as the device keeps it, so that only a new version has to be fetched.
namespace minigames::merge {

// Nothing unless this very version is kept, and can be read.
Task<std::optional<FullNetworkMeta>> LoadKeptMetas(std::string version);

Task<> KeepMetas(FullNetworkMeta metas, std::string version);

}  // namespace minigames::merge
