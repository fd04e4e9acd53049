#pragma once

#include "engine/base/DateTime.h"
#include "journeys/player/Lines.h"
#include "journeys/player/Weather.h"
#include "standins/backend/Faults.h"

namespace journeys {

using standins::backend::Fault;

// What lies between the game and its backend.
enum class Wire {
  Memory,   // nothing: it runs in this process and goes by the game's clock
  Sockets,  // real ones, to the real program
};

// The backend of a journey, as fate would deal with it. All of this takes no time of the game.
class Servers {
 public:
  static constexpr auto ControlToken = "the starter of a journey";

  // `whoPlays` tells the player whom the functions below mean.
  static std::unique_ptr<Servers> Start(Wire wire, std::filesystem::path folder, uint32_t seed,
                                        std::function<std::string()> whoPlays);
  virtual ~Servers() = default;

  virtual std::string Address() const = 0;
  // Lets the running game reach it.
  virtual void Connect() = 0;

  // What is under way breaks, and nothing is answered until it is revived.
  virtual void Kill() = 0;
  virtual void Revive() = 0;
  virtual bool IsAlive() const = 0;

  // On the way between the game and all of this.
  journeys::Weather& Weather() { return *_weather; }

  // `Break({.Route = "v1/tovnik/refresh", .How = Fault::Kind::Slow, .Seconds = 3})`
  void Break(const Fault& fault);
  void Repair();
  void ExpireToken();
  // For the backend alone; `Player::Restart` lets it pass for both.
  void LetTimePass(std::chrono::seconds time);
  void Notify(const Json& notification);
  // What anybody is told about the version that they have: `ChangeVersion({{"isRegionAllowed", false}})`.
  void ChangeVersion(const Json& answer);

  // The player's records by their kinds: `State()["Wallet"]["Coins"]`.
  Json State();
  // As from a second device of theirs. Throws when it is refused.
  Json AskAsPlayer(HttpMethod method, const std::string& path);
  // Behind the game's back: `Change({{"Wallet", {{"Coins", 5}}}})`.
  void Change(const Json& state);
  void Give(const Json& loot);

  // Puts a file into a catalog, or another in the place of one, which raises its version.
  void Publish(const std::string& catalog, const std::string& path, std::string_view bytes);
  // Any other file of the content server.
  void Serve(const std::string& path, std::string_view bytes);

  // A line for each but those that control it: "GET /v1/user -> 200 {...}".
  Lines& Requests() { return _requests; }

  // The path is what follows "control/". Throws when it is refused.
  Json Control(HttpMethod method, const std::string& path, const Json& body = {});

 protected:
  Servers(std::filesystem::path folder, std::function<std::string()> whoPlays);

  virtual HttpResponse Ask(const HttpRequest& request) = 0;

  std::filesystem::path DataFolder() const { return _folder / "data"; }
  std::filesystem::path Overlay() const { return _folder / "served"; }

 private:
  Json AskWith(std::string authorization, HttpMethod method, const std::string& path, const Json& body);
  Json ControlPlayer(HttpMethod method, std::string_view path, const Json& body = {});

  std::filesystem::path _folder;
  std::function<std::string()> _whoPlays;
  Ref<journeys::Weather> _weather = New<journeys::Weather>();
  Lines _requests;
};

}  // namespace journeys
