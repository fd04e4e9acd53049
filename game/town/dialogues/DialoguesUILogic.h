#pragma once

#include "engine/tasks/Cancellation.h"
#include "game/town/dialogues/DialogueUIView.h"
#include "game/town/dialogues/DialoguesConfig.h"

namespace town::dialogues {

using Dialogues = tsl::ordered_map<std::string, network::Dialogue>;

// Plays a dialogue line by line. Whatever its lines are, it ends with a button that closes it.
class DialoguesUILogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<DialogueUIView> View;
    Ref<DialoguesConfig> Config;
    Ref<Transform> UiPoolParent;
    dialogues::Dialogues Dialogues;
    // A new one takes the place of the one that runs.
    Observable<std::string> ShowDialogue;
    Ref<Command<>> HideUi;
    TextureSource GetAvatarTextureAsync;
  };

  explicit DialoguesUILogic(Ctx ctx);

 private:
  // A message, and how it stands to those around it.
  struct Line {
    network::Message Message;
    bool IsFirst = false, IsLast = false;
    bool FollowsSameAuthor = false, PrecedesSameAuthor = false;
  };

  void OnDispose() override { _dialogueCts.Cancel(); }

  static std::vector<Line> LinesOf(const std::vector<network::Message>& messages);
  network::Dialogue GetDialogue(const std::string& id) const;
  Task<> ShowDialogueAsync(std::string id);
  Task<> HandleArchitectMessageAsync(Line line, CancellationToken token);
  Task<> HandleUserMessageAsync(Line line, CancellationToken token);
  Task<> ShowBubble(Ref<DialogueBubbleView> bubble, Line line, Ref<SceneObject> element, CancellationToken token);
  Task<> WaitForAnswer(network::Message answer, CancellationToken token);

  Ctx _ctx;
  CancellationSource _dialogueCts;
  Ref<DialogueBubbleView> _lastBubble;
};

}  // namespace town::dialogues
