#pragma once

#include "game/api/endpoints/MiniGameRequests.h"
#include "game/api/parsers/ApiDataParserWithArgs.h"
#include "game/api/rewards/RewardData.h"

namespace api {

// Reports a level that was won, and brings what the backend pays for it. After a failure there is nothing.
class MiniGameSuccessLevelParser final : public ApiDataParserWithArgs<RewardData, RequestEndMiniGame> {
 public:
  MiniGameSuccessLevelParser() : ApiDataParserWithArgs(10) {}

 private:
  void OnRequestData(const RequestEndMiniGame& win) override;
  void OnParseJson(const Json& data, const RequestEndMiniGame& win) override;
};

}  // namespace api
