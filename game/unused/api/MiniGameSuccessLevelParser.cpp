/*
 * Sends the finished mini-game to the backend and makes the parser's data from the `reward` in its
 * answer, handing on the same `win` at both steps.
 */
#include "game/unused/api/MiniGameSuccessLevelParser.h"

#include "game/api/fields/ReadBy.h"
#include "game/api/requests/Api.h"

namespace api {

void MiniGameSuccessLevelParser::OnRequestData(const RequestEndMiniGame& win) {
  Receive(The<Api>().Get<ApiSendMiniGameSuccess>()->Execute(win), win);
}

void MiniGameSuccessLevelParser::OnParseJson(const Json& data, const RequestEndMiniGame& win) {
  // A null `reward` is treated like an absent one.
  SetDataInternal(Inner<RewardData, "reward", FieldOption::NullIsMissing>(data), win);
}

}  // namespace api
