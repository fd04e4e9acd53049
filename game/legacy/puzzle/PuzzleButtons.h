#pragma once

#include "engine/base/DateTime.h"
#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// The one button below a picture or the list of them, as it is at the moment.
class PuzzleButtons final : public UiComponent {
 public:
  enum class Kind { CollectReward, FindPiece, NextPiece, StoryEnded };

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnUpdate() override;

  void Show(Kind kind);
  // The way to the next piece, or when it will be there.
  void ShowPiece();

  Observable<> Clicked() const { return _clicked; }

  // "05h30m" or "30m05s"; nothing when there is none left.
  static std::string FormatTime(TimeSpan remaining);

 private:
  // By their kinds. Any may be missing.
  std::array<Ref<ui::zorvik::UIButton>, 4> _buttons;
  Ref<Text> _timerText;
  // Whether it counts down to the next piece.
  bool _waits = false;
  Subject<> _clicked{this};
};

}  // namespace legacy
