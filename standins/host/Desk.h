#pragma once

#include "engine/tasks/Task.h"
#include "standins/common/Engine.h"

namespace standins::host {

// Where the host takes up what the game asks, all in its order. Now and then it is busy with something else.
class Desk {
 public:
  // For how many seconds it is busy when something comes.
  using Slowness = std::function<float()>;

  explicit Desk(Slowness slowness) : _slowness(std::move(slowness)) {}

  // At once, if it can be. What still waits when the desk ends is dropped.
  void Do(std::function<void()> work);

 private:
  using Works = std::deque<std::function<void()>>;

  static Task<> DoLater(std::weak_ptr<Works> waiting, float seconds);

  Slowness _slowness;
  // The first stays until it is done, so that nothing overtakes it.
  std::shared_ptr<Works> _waiting = std::make_shared<Works>();
};

}  // namespace standins::host
