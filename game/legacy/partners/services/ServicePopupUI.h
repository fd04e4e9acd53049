#pragma once

#include "game/legacy/partners/services/ServiceRecordUI.h"

namespace core {
class RoundedFiller;
}

namespace legacy {

class LevelsBlock;
class SubscriptionField;

// An open service: its building and its level, why one should go on using it, and what of it the player has in town.
class ServicePopupUI final : public ServiceRecordUI {
 public:
  static constexpr std::string_view Template = "legacy/partners/Service";

  // From where the player comes, and where closing leads back to. Whoever leads here from elsewhere than the town says
  // so right before.
  enum class From { Town, Landing, Events };
  From CameFrom = From::Town;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnCloseCallbackDefault() override;

 private:
  void SetData(const api::ServicePartnerData& data) override;
  void OnButtonClicked(const api::ServicePartnerData& data) override;
  void ShowLevel(const std::vector<api::ProgressData>& levels);
  void ShowStats(const std::vector<api::ServicePartnerData::Stat>& stats);

  Ref<Text> _level;
  // Towards the next one.
  Ref<core::RoundedFiller> _progress;
  Ref<LevelsBlock> _levels;
  Ref<Text> _header, _description, _actionColumn;
  Ref<SceneObject> _dailyNote;
  Ref<Text> _decorCounter, _characterCounter, _vehicleCounter;
  Ref<SubscriptionField> _subscription;
};

}  // namespace legacy
