/*
 * Keeps the list of fingers that count on the scene, and the wheel's scroll over it, both
 * refreshed on each input update. The readers in the header hide both while the lock is on, but
 * the list itself is still kept up to date.
 */
#include "game/town/input/MultiTouchInput.h"

#include "engine/input/Input.h"
#include "game/core/input/InputUtils.h"

namespace town {

using InputUtils::IsOnScene;

MultiTouchInput::MultiTouchInput(Ref<ReadOnlyProperty<bool>> isSceneInputLocked)
    : _isSceneInputLocked(std::move(isSceneInputLocked)) {
  AddTo(this, The<Input>().OnUpdated([this] { Update(); }));
}

void MultiTouchInput::Update() {
  auto& input = The<Input>();
  // Has to come before new fingers are added, since one still in its Pressed phase would be
  // dropped at once.
  std::erase_if(_touches, [&](int id) { return !input.Find(id) || input.Find(id)->Phase != PointerPhase::Held; });
  for (auto& pointer : input.Pointers()) {
    // Under a lock a finger is noted wherever it lands; where it was pressed is checked once the
    // lock ends.
    if (pointer.IsFinger() && pointer.Phase == PointerPhase::Pressed && (IsLocked() || IsOnScene(pointer.Position)))
      _touches.push_back(pointer.Id);
  }
  // What lies over the screen once it is free again decides.
  if (std::exchange(_wasLocked, IsLocked()) && !IsLocked())
    std::erase_if(_touches, [&](int id) { return !IsOnScene(input.Find(id)->PressPosition); });
  _wheel = input.Scroll().y != 0 && IsOnScene(input.Position()) ? input.Scroll().y : 0;
}

Vec2 MultiTouchInput::Touch(int index) const {
  auto* pointer = index < TouchCount() ? The<Input>().Find(_touches[size_t(index)]) : nullptr;
  return pointer ? pointer->Position : Vec2(0);
}

Vec2 MultiTouchInput::WheelPosition() const { return The<Input>().Position(); }

}  // namespace town
