#pragma once

#include "engine/tasks/Task.h"
#include "game/data/player/GlintraDailyInfo.h"
#include "game/town/hud/buttons/HudButtonUiEntity.h"
#include "game/town/hud/buttons/HudDailyUiView.h"

namespace config {
class IReadOnlyFeatures;
}

namespace town {

class IGameEvents;

// The way to the daily pages. Once in a run of the game, a bubble tells the most urgent thing that waits there.
class HudDailyUiEntity final : public HudButtonUiEntity {
 public:
  struct Ctx {
    HudButtonUiEntity::Ctx Button;
    Ref<ReadOnlyProperty<data::GlintraDailyInfo>> DailyStatus;
    std::function<void()> OpenDailyGifts;
    std::function<void()> OpenDailyMissions;
    std::function<void()> OpenDailyPromocodes;
    Ref<config::IReadOnlyFeatures> Features;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Ref<IGameEvents> GameEvents;
  };

  explicit HudDailyUiEntity(Ctx ctx);

 private:
  void OpenOnTap(const Ref<HudDailyUiBubbleView>& bubble, const std::function<void()>& open);
  Ref<HudDailyUiBubbleView> MostUrgentBubble() const;
  void QueueBubble();
  Task<> ShowBubble();

  Ctx _ctx;
  Ref<HudDailyUiView> _view = ViewAs<HudDailyUiView>();
};

}  // namespace town
