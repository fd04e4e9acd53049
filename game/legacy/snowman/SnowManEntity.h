#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/api/rewards/RewardData.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/snowman/SnowManSpeechLogic.h"

namespace legacy {

class SnowManView;

// Plays with whoever taps the snowman. After every few taps he has a present, if the backend says so, or else something
// to say.
class SnowManEntity final : public BaseDisposable {
 public:
  static constexpr auto PinataId = "new-year-24";
  static constexpr auto SnowmanLocalesCollectionId = "snowman_speech";
  static constexpr int MinTapCount = 5, MaxTapCount = 10;

  struct Ctx {
    Observable<Ref<Object>> TapPerform;
    // Of a list of texts, by its id.
    std::function<std::vector<std::string>(const std::string& id)> GetLocaleKeysCollection;
    // Hears what the player has got.
    Ref<Command<api::RewardData>> RewardClaimed;
  };

  explicit SnowManEntity(Ctx ctx);

 private:
  void ResetTapCount();
  void OnTap(const Ref<SnowManView>& view);
  Task<> UpdateNextRewardTime();
  Task<> ShowAward(Ref<SnowManView> view);
  Task<> GiveAward(Ref<SnowManView> view);

  Ctx _ctx;
  SnowManSpeechLogic _speech;
  int _tapCount = 0, _tapTarget = 0;
  // Nothing until the backend has told.
  std::optional<DateTime> _nextRewardTime;
  // Taps are ignored while they last.
  bool _awardInProgress = false, _timeUpdateInProgress = false;
};

}  // namespace legacy
