#include "desktop/HostedGame.h"

#include "engine/net/ContentServer.h"
#include "game/app/Start.h"

namespace desktop {

Ref<standins::host::Host> StartHostedGame(standins::host::Host::Ctx ctx) {
  The<ContentServer>().SetAddress(ctx.BackendAddress);
  auto bootScene = ctx.IsOlderTown ? app::RegionMapBootScene : app::BootScene;
  auto host = standins::host::Host::Open(std::move(ctx));
  app::Start(bootScene);
  return host;
}

}  // namespace desktop
