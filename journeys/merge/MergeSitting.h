#pragma once

#include "engine/test/TestGame.h"
#include "game/minigames/merge/rules/GameRules.h"
#include "standins/backend/test/TestBackend.h"

namespace journeys {

// The rules of the merge-two game with its real backend, without a picture, and somebody who plays whatever can be
// played. The game can be ended and begun again at any moment.
class MergeSitting {
 public:
  // The time goes on from the backend's.
  explicit MergeSitting(standins::backend::TestBackend& backend);
  ~MergeSitting();

  void Begin();
  // Until there is nothing to do but wait, and all of it is told.
  void Play();
  void Wait(TimeSpan time);

  // All that has to be the same after a restart.
  std::vector<std::string> Describe() const;
  int Energy() const;

  // That were filled.
  int Orders = 0;

 private:
  struct Sync;

  // Answers false when there is nothing to do.
  bool PlayOn();
  void Send();
  Json Ask(engine::HttpMethod method, const std::string& path, const Json& body = {});
  template <class T>
  T Get(const std::string& path);

  TestGame _game;
  standins::backend::TestBackend& _backend;
  Ref<Sync> _sync;
  Ref<minigames::merge::GameRules> _rules;
};

}  // namespace journeys
