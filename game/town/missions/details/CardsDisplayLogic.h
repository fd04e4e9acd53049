#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/missions/card/CardCellView.h"
#include "game/ui/quor/scroll/MasterScrollBase.h"

namespace town::missions {

// A card for each mission, and a spacer between two sections.
using MasterScrollLogic = ui::quor::MasterScrollBase<MissionFace>;

// Fills cards and their owners when they come into sight.
class CardsDisplayLogic final : public BaseDisposable {
 public:
  // What the cards take from outside their screen.
  struct Services {
    PictureLoader LoadPicture;
    CardCellView::Listeners Listeners;
    Ref<ReadOnlyProperty<bool>> IsAwaitClaimReward;
  };
  struct Ctx : Services {
    Ref<ListScroller> CardsScroller, OwnersScroller;
    Ref<MasterScrollLogic> MasterScroll;
    std::function<bool()> AllowShowCompletedAnimation;
  };

  explicit CardsDisplayLogic(Ctx ctx);

 private:
  const MissionFace& FaceOf(const ListCellView& cell) const;
  void SetupCard(CardCellView& card);
  void ShowLoading(bool isLoading);

  Ctx _ctx;
};

}  // namespace town::missions
