#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/minigames/frame/widgets/HintWidget.h"

namespace minigames::frame {

// Advice that goes by itself. What is said next takes its place, and has all of its own time.
//
//     _news->Say({"{@mg_stack_sign_won}"}, Timer(2.5));
//
class PassingHint final : public BaseDisposable {
 public:
  // For a `HintWidget`. Without words while there is none.
  const Ref<Property<Hint>> Now = AddTo(this, New<Property<Hint>>());

  void Say(const Hint& hint, const Observable<>& until);
  void Hush();
  bool IsThere() const { return !Now->Value().Words.empty(); }

 private:
  const Ref<SerialDisposable> _end = AddTo(this, New<SerialDisposable>());
};

}  // namespace minigames::frame
