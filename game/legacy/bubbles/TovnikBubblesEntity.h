#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/input/BuildModeType.h"
#include "game/legacy/bubbles/IBubbleTarget.h"
#include "game/ui/bubbles/Bubbles.h"

namespace legacy {

class BoundsGroup;
struct BubblesConfig;

// Shows the bubbles over the map's people, whoever asks for them. One that comes into an area that is kept free hides,
// and is back when it has left it.
class TovnikBubblesEntity final : public BaseDisposable {
 public:
  struct Ctx {
    // What each tapped object stands for.
    Observable<Ref<Object>> TapPerform;
    // Hears of the taps that mean a bubble.
    Ref<Command<Ref<IBubbleTarget>>> BubbleTapPerform;
    Observable<ui::bubbles::ShowBubbleParams> ShowBubble;
    Observable<ui::bubbles::HideBubbleParams> HideBubble;
    Ref<legacy::BubblesConfig> BubblesConfig;
    Ref<BoundsGroup> HideAreas;
    std::function<Ref<IBubbleTarget>(const Ref<Transform>&)> GetTargetByTransform;
    Ref<ReadOnlyProperty<core::BuildModeType>> BuildMode;
  };

  explicit TovnikBubblesEntity(Ctx ctx);

 private:
  struct TrackedBubble {
    ui::bubbles::ShowBubbleParams Params;
    Ref<IBubbleTarget> Target;
    bool IsInHideArea = false;
  };

  void Show(const ui::bubbles::ShowBubbleParams& request);
  void Hide(const ui::bubbles::HideBubbleParams& request);
  void FollowHideAreas();
  bool ReachesIntoHideArea(const IBubbleTarget& target) const;
  void OnTap(const Ref<IBubbleTarget>& target);

  Ctx _ctx;
  Ref<ui::bubbles::Bubbles> _bubbles;
  // By their ids, also while they hide.
  tsl::ordered_map<std::string, TrackedBubble> _tracked;
};

}  // namespace legacy
