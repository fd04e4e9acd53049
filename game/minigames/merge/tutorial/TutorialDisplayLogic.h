#pragma once

#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/rules/GameRules.h"
#include "game/minigames/merge/tutorial/TutorialSpot.h"

namespace minigames::merge {

// Points at cells of the board and at parts of the interface, and explains things: all that the tutorial shows.
class TutorialDisplayLogic final : public BaseDisposable {
 public:
  using Handler = std::function<void()>;

  TutorialDisplayLogic(Ref<SceneConfig> scene, const GameParts& game);

  // Wherever it lies by then.
  TutorialSpot SpotOf(const Ref<ItemEntity>& item) const;
  // Around both.
  TutorialSpot SpotOf(IntVec2 cell, IntVec2 other) const;
  static TutorialSpot SpotOf(const Ref<RectTransform>& part);

  void ShowFrame(TutorialSpot spot, bool showBackground) const;
  void ShowHandSwipe(TutorialSpot from, TutorialSpot to) const;
  void ShowHandTap(TutorialSpot spot) const;
  // The first tap selects a thing, and the next one uses it.
  void ShowHandDoubleTap(TutorialSpot spot) const;

  // With the way to the next point.
  void ShowEnergyDepletedBubble(Handler hide) const;
  void ShowItemBubble(Handler hide, const Ref<ItemEntity>& item, bool showIcon, const std::string& titleKey,
                      const std::string& descriptionKey);
  void ShowSkipButton(Handler skip) const;

  void HideAll() const;

 private:
  void ShowChestFailedMessage(int itemId) const;
  void ShowBeside(const Ref<ItemEntity>& item, Ref<ItemPicture> icon, std::string title, std::string description,
                  Handler hide) const;
  void HideItemBubbles() const;

  Ref<SceneConfig> _scene;
  const GameParts _game;
  // Of the last item that was explained. It does nothing once that step has ended.
  Handler _hideItemBubble;
};

}  // namespace minigames::merge
