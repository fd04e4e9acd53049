/*
 * Fetches the cards of all minigames and puts match-three first before storing them.
 */
#include "game/api/minigames/MiniGamesDataParser.h"

#include "game/api/endpoints/MiniGameRequests.h"
#include "game/api/requests/Api.h"

namespace api {

void MiniGamesDataParser::OnRequestData() { Receive(The<Api>().Get<ApiGetMiniGamesStatus>()->Execute(OnFailure())); }

void MiniGamesDataParser::OnParseJson(const Json& data) {
  auto cards = FromJson<std::vector<GameCardData>>(data);
  auto match3 = std::ranges::find(cards, "match3", &GameCardData::BusinessId);
  // Moves one card to the front and shifts those before it by one: pantrix, match3, munchet
  // becomes match3, pantrix, munchet.
  if (match3 != cards.end()) std::rotate(cards.begin(), match3, match3 + 1);
  Data = AllGameCardsData{std::move(cards)};
}

}  // namespace api
