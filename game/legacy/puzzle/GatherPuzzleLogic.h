#pragma once

#include "engine/tasks/CompletionSource.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/bubbles/BubbleTargetRequest.h"
#include "game/legacy/bubbles/CharacterBubbleType.h"
#include "game/legacy/bubbles/IBubbleTarget.h"
#include "game/legacy/puzzle/PuzzleNetworkData.h"
#include "game/ui/bubbles/BubbleParams.h"

namespace legacy {

struct BubblesConfig;
class BubbleTargetProviderEntity;

// One search for a piece. Some of the townsfolk seem to know something, and the player asks them one by one. It lasts
// until the one who has the piece is found.
class GatherPuzzleLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BubbleTargetProviderEntity> Targets;
    Observable<Ref<IBubbleTarget>> BubbleTapPerform;
    Ref<Command<ui::bubbles::ShowBubbleParams>> ShowBubble;
    Ref<Command<ui::bubbles::HideBubbleParams>> HideBubble;
    Ref<legacy::BubblesConfig> BubblesConfig;
  };

  explicit GatherPuzzleLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Among so many. Answers when the next piece will be there, or nothing when the backend hasn't counted this one.
  Task<std::optional<PieceAvailability>> Start(int count);

 private:
  void OnDispose() override;

  void AddToSearch(const Ref<IBubbleTarget>& target);
  void OnTap(const Ref<IBubbleTarget>& target);
  // From then on it can't be tapped.
  void HideMystery(const Ref<IBubbleTarget>& target);
  void ShowFail(const Ref<IBubbleTarget>& target);
  Task<> HideFail(Ref<IBubbleTarget> target);
  Task<> TakePiece(Ref<IBubbleTarget> target);
  void EndSearch();

  void Show(const Ref<IBubbleTarget>& target, CharacterBubbleType type) const;
  void Hide(const Ref<IBubbleTarget>& target, CharacterBubbleType type) const;

  const Ctx _ctx;
  // Those who may have it. The first one does.
  std::vector<Ref<IBubbleTarget>> _selectedViews;
  Ref<IBubbleTarget> _holder;
  // While nobody was free at the start.
  Ref<BubbleTargetRequest> _bubbleTargetRequest;
  bool _isTaking = false;
  CompletionSource<std::optional<PieceAvailability>> _result;
};

}  // namespace legacy
