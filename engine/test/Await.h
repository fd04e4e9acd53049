#pragma once

#include "engine/tasks/Task.h"
#include "engine/test/TestGame.h"

namespace engine {

// Runs frames until a task is done, and gives its result or throws its failure.
template <class T>
T Await(TestGame& game, const Task<T>& task, float patience = 120) {
  for (int frames = 0; !task.IsDone(); ++frames) {
    if (float(frames) > patience * 60) throw InvalidOperation(fmt::format("The task isn't done after {} s", patience));
    game.Frame();
  }
  return task.Result();
}

}  // namespace engine
