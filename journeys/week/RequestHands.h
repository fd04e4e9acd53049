#pragma once

#include "engine/random/Random.h"
#include "journeys/week/Hands.h"
#include "standins/backend/test/TestBackend.h"

namespace journeys {

// Sends the backend what the game would, without any game: a week takes seconds. Levels are won by chance, and deeds
// take as long as they do on the screen.
class RequestHands final : public Hands {
 public:
  explicit RequestHands(uint32_t seed = 1);

  backend::TestBackend& Backend() { return _backend; }

  DateTime Now() override { return _backend.Now; }
  Json State() override { return _backend.State(); }
  Json Ask(HttpMethod method, const std::string& path) override;

  void TakeFirstSteps() override;
  int PlayLevels(int count) override;
  int PlayMerge() override;
  void Buy(const Offer& offer, const Site& site) override;
  void Move(const backend::Placed& decor, const backend::Item& item, const Site& from, const Site& to) override;
  void UseService(const Quest& quest) override { UseServiceOf(quest.Subject); }
  void UseService(const Offer& locked) override { UseServiceOf(locked.Item->Partner); }

  void ClaimMissions() override;
  void ClaimLevel(int level) override;
  void ClaimGift() override;
  void CollectStar(const Site& district) override;
  void EmptyPinata(const std::string& id) override;

  void Idle(TimeSpan time) override { _backend.Now += time; }
  void StayAway(TimeSpan time) override;

 private:
  bool PlayLevel();
  void Place(const backend::Item& item, const Site& site);
  void UseServiceOf(const std::string& partner);
  // Throws when it is refused.
  Json Do(HttpMethod method, const std::string& path, const Json& body, TimeSpan takes);

  backend::TestBackend _backend;
  Random _luck;
  int _payments = 0;
};

}  // namespace journeys
