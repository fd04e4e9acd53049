/*
 * Joins the host's closing of its web screen to the way back to town: the handler and
 * ExitToTownLogic share one command.
 */
#include "game/town/webscreen/WebScreenEntity.h"

#include "game/host/handlers/Handlers.h"
#include "game/host/handlers/Serve.h"
#include "game/town/loading/ExitToTownLogic.h"

namespace town {

WebScreenEntity::WebScreenEntity(const Ctx& ctx) {
  auto close = AddTo(this, New<Command<>>());
  AddTo(this, host::Serve(*ctx.NativeClient, New<host::CloseWebScreenHandler>(close)));
  AddTo(this, New<ExitToTownLogic>({.ReturnToTown = ctx.ExitWebScreen, .Exit = close}));
}

}  // namespace town
