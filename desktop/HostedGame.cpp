#include "desktop/HostedGame.h"

#include "engine/net/ContentServer.h"

namespace desktop {

Ref<standins::host::Host> StartHostedGame(standins::host::Host::Ctx ctx, std::string_view bootScene) {
  The<ContentServer>().SetAddress(ctx.BackendAddress);
  ctx.IsOlderTown = bootScene == app::RegionMapBootScene;
  auto host = standins::host::Host::Open(std::move(ctx));
  app::Start(bootScene);
  return host;
}

}  // namespace desktop
