/*
 * Runs one dialogue at a time as a coroutine: it clears the view, waits, handles the messages in
 * order, and executes the hide command after the last answer. An architect's line shows its bubble
 * and then pauses. A player's line waits for the button first and then becomes a bubble. Each run
 * has a token of its own, and a new request cancels the older run before it touches the view that
 * they share.
 */
#include "game/town/dialogues/DialoguesUILogic.h"

#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/Waits.h"
#include "game/core/localization/Localize.h"
#include "game/town/dialogues/DialogueActionButton.h"
#include "game/town/dialogues/ElementSlot.h"

namespace town::dialogues {

using network::Author;

namespace {

// The sheet is up by then.
constexpr float FirstMessageDelay = 0.5f;
// Counted from the landing, so the architect's lines start about 1 s apart: 0.5 s of flight and
// 0.5 s of pause.
constexpr float ArchitectMessageDelay = 0.5f;

}  // namespace

DialoguesUILogic::DialoguesUILogic(Ctx ctx) : _ctx(std::move(ctx)) {
  using content::RubberTemplatePool;
  // The view takes its pools from here, so this has to come before the subscription that can start
  // a dialogue.
  _ctx.View->Init({
      .Bubbles = AddTo(this, New<RubberTemplatePool<DialogueBubbleView>>(_ctx.UiPoolParent.Get(), false)),
      .Placeholders =
          AddTo(this, New<RubberTemplatePool<DialogueBubblePlaceholderView>>(_ctx.UiPoolParent.Get(), false)),
      .GetAvatarTextureAsync = _ctx.GetAvatarTextureAsync,
  });
  AddTo(this, _ctx.ShowDialogue.Subscribe([this](const std::string& id) { ShowDialogueAsync(id); }));
}

// For architect, architect, user, the first line precedes the same author, the second follows one,
// and the third does neither. A last line counts as followed by the architect, so one of his own
// gets the cut spacer.
std::vector<DialoguesUILogic::Line> DialoguesUILogic::LinesOf(const std::vector<network::Message>& messages) {
  std::vector<Line> lines;
  for (size_t i = 0; i < messages.size(); ++i) {
    bool isLast = i + 1 == messages.size();
    lines.push_back({
        .Message = messages[i],
        .IsFirst = i == 0,
        .IsLast = isLast,
        .FollowsSameAuthor = i > 0 && messages[i - 1].Author == messages[i].Author,
        .PrecedesSameAuthor = (isLast ? Author::ARCHITECT : messages[i + 1].Author) == messages[i].Author,
    });
  }
  return lines;
}

network::Dialogue DialoguesUILogic::GetDialogue(const std::string& id) const {
  auto found = _ctx.Dialogues.find(id);
  // An unknown id gives a dialogue without lines, which still gets its closing button.
  return found == _ctx.Dialogues.end() ? network::Dialogue() : found->second;
}

Task<> DialoguesUILogic::ShowDialogueAsync(std::string id) {
  auto dialogue = GetDialogue(id);
  // The member holds a fresh source before the old one is cancelled, so the token below belongs to
  // this run alone.
  std::exchange(_dialogueCts, {}).Cancel();
  CancellationToken token = _dialogueCts;
  _ctx.View->ActionButton->ResetToHide();
  _ctx.View->CleanUpAllDialogues();
  _ctx.View->SetImageType(dialogue.ImageType);
  _lastBubble = nullptr;

  co_await Cancellable(Delay(FirstMessageDelay), token);
  auto lines = LinesOf(dialogue.Messages);
  for (auto& line : lines) {
    bool isPlayers = line.Message.Author == Author::USER;
    co_await (isPlayers ? HandleUserMessageAsync(line, token) : HandleArchitectMessageAsync(line, token));
  }
  // A last line of the player's has had its tap in the loop. Any other end gets a button here, so
  // the sheet is hidden only after an answer.
  if (lines.empty() || lines.back().Message.Author != Author::USER) {
    network::Message goOn{.TextKey = "{@onboard_continue}", .ButtonType = network::ButtonType::ARROW};
    co_await WaitForAnswer(goOn, token);
  }
  _ctx.HideUi->Execute();
}

Task<> DialoguesUILogic::HandleArchitectMessageAsync(Line line, CancellationToken token) {
  auto section = _ctx.Config->GetSpecialElement(line.Message.SpecialElement);
  auto bubble = _ctx.View->AddDialogueBubble(section ? section : _ctx.Config->LeftDialogueBubbleView);
  if (!section) bubble->SetText(Localize(line.Message.TextKey).ToString());
  co_await ShowBubble(bubble, line, _ctx.Config->GetBubbleElement(line.Message.BubbleElement), token);
  co_await Cancellable(Delay(ArchitectMessageDelay), token);
}

Task<> DialoguesUILogic::HandleUserMessageAsync(Line line, CancellationToken token) {
  co_await WaitForAnswer(line.Message, token);
  // The last answer leaves no bubble, as the sheet is hidden right after it.
  if (line.IsLast) co_return;
  auto bubble = _ctx.View->AddDialogueBubble(_ctx.Config->RightDialogueBubbleView);
  bubble->SetText(Localize(line.Message.TextKey).ToString());
  co_await ShowBubble(bubble, line, nullptr, token);
}

Task<> DialoguesUILogic::ShowBubble(Ref<DialogueBubbleView> bubble, Line line, Ref<SceneObject> element,
                                    CancellationToken token) {
  using enum DialogueUIView::SpacerHeight;
  using enum DialogueUIView::EasingStrengthType;
  auto previous = std::exchange(_lastBubble, bubble);
  if (previous && line.FollowsSameAuthor) previous->PlayHideTail();
  bool isOpening = line.IsFirst && line.Message.Author == Author::ARCHITECT;
  co_await _ctx.View->ShowBubbleWithAnimation(bubble, line.PrecedesSameAuthor ? Cut : Normal, isOpening ? Weak : Strong,
                                              element);
  // The view knows no token and returns normally when a clean-up cuts the show short. Without this
  // check a replaced run would add its next line to the new dialogue's column.
  token.ThrowIfCancelled();
}

Task<> DialoguesUILogic::WaitForAnswer(network::Message answer, CancellationToken token) {
  auto button = _ctx.View->ActionButton;
  button->ResetToHide();
  button->SetText(Localize(answer.TextKey).ToString());
  button->SetButtonType(answer.ButtonType);
  button->Element->Show(_ctx.Config->GetButtonElement(answer.ButtonElement));
  button->PlayShow();
  co_await Cancellable(button->Clicked(), token);
  // A cancelled wait throws and never gets here; the run that takes over resets the button itself.
  button->PlayHide();
}

}  // namespace town::dialogues
