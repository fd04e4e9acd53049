#pragma once

#include "game/api/endpoints/MiniGameRequests.h"
#include "game/api/minigames/GameCardData.h"
#include "game/api/parsers/ApiDataParserWithArgs.h"

namespace api {

// The card of one minigame, as a level of it is about to begin.
class MiniGameDataParser final : public ApiDataParserWithArgs<GameCardData, RequestMiniGame> {
 public:
  MiniGameDataParser() : ApiDataParserWithArgs(30) {}

 private:
  void OnRequestData(const RequestMiniGame& game) override;
  void OnParseJson(const Json& data, const RequestMiniGame& game) override;
};

}  // namespace api
