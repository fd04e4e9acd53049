#pragma once

#include "engine/base/Runtime.h"
#include "engine/base/WeakRef.h"

namespace ui::zorvik {
class InfoDialogueScreenUI;
}

namespace minigames::frame {

// Shows pages of the older town's dialogue over a minigame. All that this takes comes with the first page and ends with
// the game's scene.
class DialogueViewer final : public Module {
 public:
  // In seconds: what has just happened in the game is to be seen first. The game can't be touched from now on.
  static constexpr float Pause = 0.4f;

  // Calls back when the player has read them.
  void Show(const std::vector<int>& pages, const std::string& group, std::function<void()> closed);

 private:
  const WeakRef<ui::zorvik::InfoDialogueScreenUI>& GetDialogue();

  WeakRef<ui::zorvik::InfoDialogueScreenUI> _dialogue;
};

}  // namespace minigames::frame
