#pragma once

#include "game/api/minigames/GameCardData.h"
#include "game/api/parsers/ApiDataParser.h"

namespace api {

// The cards of all minigames, match-three first. After a failure there are those that were known before.
class MiniGamesDataParser final : public ApiDataParser<AllGameCardsData> {
 public:
  MiniGamesDataParser() : ApiDataParser(30) {}

 private:
  void OnRequestData() override;
  void OnParseJson(const Json& data) override;
  void OnRequestFailed() override {}
};

}  // namespace api
