#include "desktop/HostedGame.h"

#include "engine/net/ContentServer.h"
#include "game/app/Start.h"

namespace desktop {

Ref<standins::host::Host> StartHostedGame(standins::host::Host::Ctx ctx) {
  The<ContentServer>().SetAddress(ctx.BackendAddress);
  auto host = standins::host::Host::Open(std::move(ctx));
  app::Start();
  return host;
}

}  // namespace desktop
