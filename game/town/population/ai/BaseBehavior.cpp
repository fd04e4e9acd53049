/*
 * Passes the turn along a chain of children linked by `_next`, where the completion callback of
 * one starts the next, and completes the parent on the first update that finds none left.
 */
#include "game/town/population/ai/BaseBehavior.h"

namespace town::population {

void BaseBehavior::Start(std::function<void()> completed) {
  _completed = std::move(completed);
  OnStart();
}

void BaseBehavior::End() {
  _completed = nullptr;
  EndChildren();
  OnEnd();
}

void BaseBehavior::Append(Ref<BaseBehavior> next) {
  if (_next) return _next->Append(std::move(next));
  _next = std::move(next);
}

void BaseBehavior::OnUpdate() {
  // The copy keeps the child alive while its update replaces `_child`.
  auto child = _child;
  child ? child->Update() : Complete();
}

void BaseBehavior::Complete() {
  EndChildren();
  // Taken out before the call, which may start this behaviour again with a new callback.
  if (auto completed = std::exchange(_completed, nullptr)) completed();
}

void BaseBehavior::StartChildBehavior(Ref<BaseBehavior> child) {
  if (auto earlier = std::exchange(_child, child)) earlier->End();
  if (child) child->Start([this] { StartChildBehavior(_child->_next); });
}

// Those that still waited for their turn are ended, too.
void BaseBehavior::EndChildren() {
  for (auto child = std::exchange(_child, nullptr); child; child = Ref(child->_next)) child->End();
}

}  // namespace town::population
