#pragma once

#include "game/minigames/match3/screens/UIFeature.h"
#include "game/minigames/match3/tutorial/SimpleBubble.h"

namespace minigames::match3earlier {

// What the pages of the tutorial say, by their numbers.
struct DialoguePages final : Object {
  std::vector<match3::BubbleData> Pages;

  void Fields(engine::Fields& f) { f("Pages", Pages); }
};

// Shows the tutorial's pages in a bubble over the board, one after the other. It only stands in where the town has no
// dialogue of its own.
class PlainDialogue final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<DialoguePages> Texts;
    Ref<match3::SimpleBubble> Bubble;
    Ref<Transform> Parent;
  };

  explicit PlainDialogue(Ctx ctx);

 private:
  void OnDispose() override;
  Task<> Show(std::vector<int> pages, std::function<void()> closed);
  Task<> ShowPage(int page);

  Ctx _ctx;
  Ref<match3::UIFeature> _screens;
  bool _isNeeded;
};

}  // namespace minigames::match3earlier
