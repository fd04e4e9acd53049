#pragma once

#include "standins/host/Host.h"

namespace desktop {

// Opens the stand-in host and starts the game inside it, or the older town if `IsOlderTown` says so. The backend is its
// content server, too.
Ref<standins::host::Host> StartHostedGame(standins::host::Host::Ctx ctx);

}  // namespace desktop
