#pragma once

#include "game/app/Start.h"
#include "standins/host/Host.h"

namespace desktop {

// Opens the stand-in host and starts the game inside it. The backend is its content server, too.
Ref<standins::host::Host> StartHostedGame(standins::host::Host::Ctx ctx, std::string_view bootScene = app::BootScene);

}  // namespace desktop
