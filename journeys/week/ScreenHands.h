#pragma once

#include "journeys/player/Player.h"
#include "journeys/week/Hands.h"

namespace journeys {

// Does everything by taps and drags, in English. Each deed begins and ends in the town with the HUD free; what the game
// brings up by itself on the way there is read and answered.
class ScreenHands : public Hands {
 public:
  explicit ScreenHands(uint32_t seed = 1);
  ScreenHands(std::string player, Player::Setup setup) : _player(std::move(player), std::move(setup)) {}

  journeys::Player& Player() { return _player; }

  DateTime Now() override;
  Json State() override { return _player.Servers().State(); }
  Json Ask(HttpMethod method, const std::string& path) override { return _player.Servers().AskAsPlayer(method, path); }

  void TakeFirstSteps() override;
  int PlayLevels(int count) override;
  int PlayMerge() override;
  void Buy(const Offer& offer, const Site& site) override;
  void Move(const backend::Placed& decor, const backend::Item& item, const Site& from, const Site& to) override;
  void UseService(const Quest& quest) override;
  void UseService(const Offer& locked) override;

  void ClaimMissions() override;
  void ClaimLevel(int level) override;
  void ClaimGift() override;
  void CollectStar(const Site& district) override;
  void EmptyPinata(const std::string& id) override;

  void Idle(TimeSpan time) override;
  void StayAway(TimeSpan time) override;

  // Until the HUD is free, by reading and answering whatever is in the way.
  void GoHome();

 private:
  // Taps the first thing that leads on towards the HUD.
  void TapOnwards();
  bool TapIfThere(const Target& target);
  void ScrollTo(const Target& target, const Target& list);

  void OpenOffer(const Offer& offer);
  void PlaceDistrict(const Site& site);
  void PlaceDecor(const backend::Item& item, const Site& site);
  void UseTheOpenPage();
  void PopBubble();
  void FeedPigeon();

  journeys::Player _player;
};

}  // namespace journeys
