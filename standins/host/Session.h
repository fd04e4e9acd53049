#pragma once

#include "standins/host/BackendClient.h"

namespace standins::host {

// A prepared player, as the backend lists them.
struct PlayerInfo {
  std::string Id;
  std::string Name;
  std::string Face;
  int Level = 1;
};

// Who is signed in. Whatever is under way when that changes ends with `OperationCancelled`.
class Session final : public Object {
 public:
  // Under which the preferences have who was signed in last.
  static constexpr auto LastPlayerKey = "Host.LastPlayer";

  // In which the backend speaks to players, if it isn't that of the device. Ends when the backend knows; before anybody
  // signs in, that tells it.
  Task<> SetLanguage(std::string language);

  Session(Ref<BackendClient> backend, Json profileChanges)
      : _backend(std::move(backend)), _profileChanges(std::move(profileChanges)) {}

  // Also while they are being signed in; empty for nobody.
  const std::string& Player() const { return _player; }
  bool IsSignedIn() const { return !_ticket.is_null(); }
  bool HasGlintra() const { return _ticket.at("hasGlintra"); }
  const Json& User() const { return _ticket.at("user"); }
  // What the game is configured with, whoever plays; and the same with all that it must know of the player.
  Json Configuration() const;
  Json Profile() const;

  Task<> SignIn(std::string player, bool afresh);
  void SignOut();
  // The user, with a new token.
  Task<Json> Renew();

  Task<int> FetchPoints();
  // Whether the daily programme still has today's points for them.
  Task<bool> HasGiftOfTheDay();
  // Reports what a partner would: that the player has used their service. Tells the points that it has brought.
  Task<int> UseService(std::string partner);
  Task<> Subscribe();
  Task<std::vector<PlayerInfo>> FetchPlayers();

 private:
  // The answer of a call, unless it is another's turn by then.
  Task<Json> InThisTurn(Task<Json> call);
  Task<Json> TellLanguage();
  Task<Json> EndTokens(std::string player);

  Ref<BackendClient> _backend;
  Json _profileChanges;
  std::string _language;
  std::string _player;
  // What the backend has answered to the sign-in.
  Json _ticket;
  int _turn = 0;
  std::optional<Task<Json>> _signingOut;
};

}  // namespace standins::host
