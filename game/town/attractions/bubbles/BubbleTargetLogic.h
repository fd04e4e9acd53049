#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/SerialDisposable.h"
#include "game/town/attractions/bubbles/BubbleConfig.h"
#include "game/ui/bubbles/Bubbles.h"

namespace town::attractions {

// The place over one character's head. It is free, or reserved for one request, whose bubble it shows wherever the
// character isn't in an area that hides bubbles.
class BubbleTargetLogic final : public BaseDisposable {
 public:
  struct Ctx {
    int64_t CharacterId = 0;
    Ref<Transform> Character;
    Ref<BubbleTarget> TargetTemplate;
    Ref<ui::bubbles::Bubbles> Bubbles;
    Ref<ReadOnlyCollection<Ref<Collider>>> BubbleVisibilityBounds;
  };

  explicit BubbleTargetLogic(Ctx ctx);

  const Ref<BubbleTarget>& Target() const { return _target; }
  bool IsFree() const { return !_request; }
  bool IsShowing() const { return _ctx.Bubbles->IsActive(_bubbleId); }

  // It must be free.
  void Reserve(BubbleConfig request);
  // Takes the bubble away without telling anybody.
  void Release();
  // The same for a bubble that will never be tapped or run out, which is told to whoever asked for it.
  void Abandon();

 private:
  void Show();
  void Hide();
  void FollowHideAreas();
  bool IsInHideArea() const;

  Ctx _ctx;
  std::string _bubbleId;
  Ref<BubbleTarget> _target;
  std::optional<BubbleConfig> _request;
  bool _inBounds = false;
  Ref<SerialDisposable> _watch, _showTimer;
};

}  // namespace town::attractions
