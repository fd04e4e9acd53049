#pragma once

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tween.h"

namespace match3 {

// One goal on the panel: its picture, and how much of it is left or a tick.
class LevelTasksUiTask final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void SetIcon(const Ref<Sprite>& icon, float scale);
  int CountVal() const { return _countVal; }
  // With `checkMark` it is progress: the picture swells, and 0 is ticked off.
  void SetCount(int count, bool checkMark);
  void Pulse();

  Ref<Text> Count;
  Ref<Image> Icon, CheckMark;

 private:
  int _countVal = 0;
  float _iconScale = 1;
  Ref<Tween> _pulse;
};

}  // namespace match3
