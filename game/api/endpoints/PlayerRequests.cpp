/*
 * Builds the sign-in address from the global configuration whenever it is asked for, so an
 * invitation that arrives later is still included.
 */
#include "game/api/endpoints/PlayerRequests.h"

#include "game/config/game/GameConfig.h"

namespace api {

std::string ApiStart::Path() const {
  auto config = config::GameConfig::Instance();
  auto& inviteCode = config->InviteCodeReceived;
  // Without an invitation the parameter is left out, not sent empty.
  if (inviteCode.empty()) return network::SubPath("v1/start?locale={}", config->Locale()).Text();
  return network::SubPath("v1/start?inviteCode={}&locale={}", inviteCode, config->Locale()).Text();
}

}  // namespace api
