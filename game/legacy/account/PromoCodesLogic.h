#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/api/rewards/RewardData.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/promocodes/PromocodesLogic.h"

namespace legacy {

using PromoCodesViewData = town::promocodes::PromocodesCellViewData;

// The promo codes of the player, and whether there are any that they haven't looked at yet. The device remembers those
// that they have.
class PromoCodesLogic final : public BaseDisposable {
 public:
  static constexpr auto PromoCodePrefsKey = "usr_promo_codes";

  struct Ctx {
    // Empty until the player is known.
    Ref<ReadOnlyProperty<std::string>> UserId;
    // What they were given anywhere.
    Ref<ReadOnlyCommand<api::RewardData>> OnClaimReward;
    // Without it, there are none.
    bool FeatureEnabled = false;
  };

  explicit PromoCodesLogic(Ctx ctx);

  const std::vector<PromoCodesViewData>& PromoCodes() const { return _promoCodes; }
  Ref<ReadOnlyProperty<int>> ActivePromoCodes() const { return _activePromoCodes; }
  Ref<ReadOnlyProperty<bool>> HasNewPromoCodes() const { return _hasNewPromoCodes; }

  // Until it is answered, all stays as it was.
  Task<> UpdateData();
  void SetPromoCodesViewed();

 private:
  static std::string GetPromoCodeUniqueKey(const PromoCodesViewData& promoCode);
  void Show(const Json& answer);
  void SaveViewedPromoCodesToPrefs() const;

  std::set<std::string> _viewed;
  std::vector<PromoCodesViewData> _promoCodes;
  Ref<Property<int>> _activePromoCodes = AddTo(this, New<Property<int>>(0));
  Ref<Property<bool>> _hasNewPromoCodes = AddTo(this, New<Property<bool>>(false));
};

}  // namespace legacy
