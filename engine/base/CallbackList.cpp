/*
 * Calls listeners in the order in which they joined, while the list may change under the call.
 * Each call is a `Telling` on the stack, linked to the one around it, and those who leave are
 * removed only after the outermost has ended.
 */
#include "engine/base/CallbackList.h"

namespace engine {

struct ListenerList::Telling {
  Telling(ListenerList& list, void (*act)(AnyListener&, void*), void* context)
      : List(list), Act(act), Context(context), Count(list._listeners.size()), Outer(std::exchange(list._call, this)) {}
  ~Telling() {
    List._call = Outer;
    if (List._hasLeavers) List.RemoveLeavers();
  }

  // `Next` belongs to the call and not to this loop, so a nested call can finish this one first.
  // If the first of three listeners causes a new call, `FinishCall` tells the other two of the old
  // one; back here `Next` is 3 and the loop ends.
  void Finish() {
    while (Next < Count) {
      // Nobody is removed before the outermost call is over, so a plain reference is enough.
      auto& listener = *List._listeners[Next++];
      if (listener.IsListening()) {
        Act(listener, Context);
      } else {
        List._hasLeavers = true;
      }
    }
  }

  ListenerList& List;
  void (*Act)(AnyListener&, void*);
  void* Context;
  // `Count` is fixed at the start, so whoever joins during the call is not reached by it.
  size_t Next = 0, Count;
  Telling* Outer;
};

void ListenerList::Attach(Ref<AnyListener> listener) {
  if (_isComplete) return listener->OnCompleted();
  if (_listeners.size() == _listeners.capacity()) {
    RemoveLeavers();
    _listeners.reserve(2 * _listeners.size());
  }
  _listeners.push_back(std::move(listener));
}

void ListenerList::Complete() {
  // The flag is set before telling, so that `Attach` completes at once whoever joins meanwhile.
  if (!std::exchange(_isComplete, true)) Tell([](AnyListener& listener) { listener.OnCompleted(); });
}

void ListenerList::FinishCall() {
  if (_call) _call->Finish();
}

void ListenerList::Tell(void (*act)(AnyListener&, void*), void* context) {
  FinishCall();
  Telling(*this, act, context).Finish();
}

void ListenerList::RemoveLeavers() {
  if (_call) return;
  _hasLeavers = false;
  size_t staying = 0;
  for (auto& listener : _listeners) {
    // Those who stay move forward in their order, and the leavers gather at the end.
    if (listener->IsListening()) std::swap(_listeners[staying++], listener);
  }
  // Letting go of them may end others, who change this list.
  std::vector<Ref<AnyListener>> leavers(std::make_move_iterator(_listeners.begin() + staying),
                                        std::make_move_iterator(_listeners.end()));
  _listeners.erase(_listeners.begin() + staying, _listeners.end());
}

}  // namespace engine
