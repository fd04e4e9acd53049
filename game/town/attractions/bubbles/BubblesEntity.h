#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Dictionary.h"
#include "engine/streams/Property.h"
#include "game/town/attractions/bubbles/BubbleTargetLogic.h"
#include "game/town/input/Interactions.h"
#include "game/town/population/characters/EmojiConfig.h"

namespace town::attractions {

struct BubblesConfig;

// All bubbles of the town: one at most over each character, and plain ones over whatever others name. Requests take
// effect in the next frame, a tap at once.
class BubblesEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<attractions::BubblesConfig> BubblesConfig;
    Ref<ReadOnlyProperty<bool>> IsBubblesVisible;

    Ref<ReadOnlyDictionary<int64_t, Ref<Transform>>> CharactersTransforms;
    Ref<ReadOnlyCollection<Ref<Collider>>> BubbleVisibilityBounds;
    Observable<BubbleConfig> ShowBubble;
    // Dropped for a character who has a bubble.
    Observable<population::EmojiConfig> ShowEmoji;
    Observable<ClickInteraction> SceneClick;
    // Its bubble was tapped away.
    std::function<void(const Ref<BubbleTarget>&)> BubbleHidden;

    // Target, id, view key, and whether it is animated. The ids must not be numbers, which the characters have.
    Observable<Ref<Transform>, std::string, std::string, bool> SimpleShowBubble;
    Observable<std::string, bool> SimpleHideBubble;
  };

  explicit BubblesEntity(Ctx ctx);

 private:
  void FollowCharacters();
  void AddTarget(int64_t id, const Ref<Transform>& character);
  void RemoveTarget(int64_t id);
  Ref<BubbleTargetLogic> Find(int64_t id) const;
  Ref<BubbleTargetLogic> FindFree(const BubbleConfig& request) const;

  Task<> Show(BubbleConfig request);
  void ShowEmoji(const population::EmojiConfig& emoji);
  void OnTap(const Ref<BubbleTarget>& target);
  Task<> ShowSimple(ui::bubbles::ShowBubbleParams request);
  Task<> HideSimple(ui::bubbles::HideBubbleParams request);

  Ctx _ctx;
  Ref<ui::bubbles::Bubbles> _bubbles;
  tsl::ordered_map<int64_t, Ref<BubbleTargetLogic>> _targets;
};

}  // namespace town::attractions
