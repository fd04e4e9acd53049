/*
 * Asks for the status of one minigame and stores the parsed card under the same request, so each
 * game has its own.
 */
#include "game/api/minigames/MiniGameDataParser.h"

#include "game/api/requests/Api.h"

namespace api {

void MiniGameDataParser::OnRequestData(const RequestMiniGame& game) {
  Receive(The<Api>().Get<ApiGetMiniGameStatus>()->Execute(game), game);
}

void MiniGameDataParser::OnParseJson(const Json& data, const RequestMiniGame& game) {
  SetDataInternal(FromJson<GameCardData>(data), game);
}

}  // namespace api
