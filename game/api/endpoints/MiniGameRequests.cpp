/*
 * Names the JSON members of the minigame requests and builds the two addresses that their
 * templates can't give. One of these needs its item type in capitals, the other lies on the
 * content server and not on the API's host.
 */
#include "game/api/endpoints/MiniGameRequests.h"

#include "engine/base/Utf8.h"
#include "engine/data/PlainField.h"
#include "engine/net/ContentServer.h"

namespace api {

namespace {

// Writes a number as a text, so level 5 is sent as "5", while the struct keeps an int.
struct NumberAsText final : PlainField<int> {
  int From(const Json& data) const override { return FromJson<int>(data); }
  Json To(const int& value) const override { return std::to_string(value); }
};

}  // namespace

void RequestMiniGame::Fields(engine::Fields& f) { f("miniGameBusinessId", miniGameBusinessId); }

void RequestStartMiniGame::Fields(engine::Fields& f) {
  f("miniGameBusinessId", miniGameBusinessId);
  f("gameLevel", gameLevel);
}

void RequestEndMiniGame::Fields(engine::Fields& f) {
  f("miniGameBusinessId", miniGameBusinessId);
  f.Through<NumberAsText>("level", level);
}

void RequestEndRandomLevel::Fields(engine::Fields& f) {
  f("BusinessId", BusinessId);
  f("Level", Level);
}

void RequestMatch3Item::Fields(engine::Fields& f) { f("itemType", itemType); }

std::string ApiMatch3UseItem::Path() const {
  // A copy is changed, so the body still says "Brush" while the address says BRUSH.
  std::string type = Body.itemType;
  for (char& letter : type) letter = char(ToUpper(char32_t(letter)));
  return network::SubPath("v2/mini-game/match3/items/{}/use", type).Text();
}

// The API's host is ignored, as the list is a static file of the content server.
std::string ApiOlympicGamesList::AddressOn(const std::string&) const { return The<ContentServer>().UrlOf(Path()); }

}  // namespace api
