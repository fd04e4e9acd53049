#pragma once

#include "game/api/requests/Endpoint.h"

// The minigames' levels and what they cost and pay. The backend counts levels from 1.
namespace api {

struct RequestMiniGame {
  std::string miniGameBusinessId;  // such as "match3"

  void Fields(engine::Fields& f);
  bool operator==(const RequestMiniGame&) const = default;
};

struct RequestStartMiniGame {
  std::string miniGameBusinessId;
  int gameLevel = 0;

  void Fields(engine::Fields& f);
  bool operator==(const RequestStartMiniGame&) const = default;
};

// The end of a level, which is written as a text.
struct RequestEndMiniGame {
  std::string miniGameBusinessId;
  int level = 0;

  void Fields(engine::Fields& f);
  bool operator==(const RequestEndMiniGame&) const = default;
};

// The same for a level that was drawn.
struct RequestEndRandomLevel {
  std::string BusinessId;
  int Level = 0;

  void Fields(engine::Fields& f);
};

struct RequestMatch3Item {
  std::string itemType;  // "Hook", "Brush" or "Eraser"

  void Fields(engine::Fields& f);
  bool operator==(const RequestMatch3Item&) const = default;
};

struct ApiGetMiniGamesStatus final : GetRequest<"v1/mini-game/status"> {};
struct ApiGetMiniGameStatus final : GetRequest<"v1/mini-game/{}/status", RequestMiniGame> {};
struct ApiStartMiniGame final
    : PostRequest<"v1/mini-game/start?miniGameBusinessId={}&gameLevel={}", RequestStartMiniGame> {};
// A player doesn't wait for these.
struct ApiSendMiniGameSuccess final
    : PostRequest<"v1/mini-game/success?miniGameBusinessId={}&level={}", RequestEndMiniGame> {
  float Patience() const override { return 30; }
};
struct ApiSendRandomSuccess final
    : PostRequest<"v1/mini-game/random/success?miniGameBusinessId={}&level={}", RequestEndRandomLevel> {
  float Patience() const override { return 30; }
};
struct ApiSendMiniGameFail final : PostRequest<"v1/mini-game/fail?miniGameBusinessId={}&level={}", RequestEndMiniGame> {
};

struct ApiGetMatch3Items final : GetRequest<"v2/mini-game/match3/items"> {};
struct ApiMatch3UseItem final : PostRequest<"v2/mini-game/match3/items/{}/use", RequestMatch3Item> {
  std::string Path() const override;
};

// The web games' list, a static file.
struct ApiOlympicGamesList final : GetRequest<"WebGames/gamesList.json"> {
  std::string AddressOn(const std::string& host) const override;
  bool NeedAuthHeader() const override { return false; }
};

}  // namespace api
