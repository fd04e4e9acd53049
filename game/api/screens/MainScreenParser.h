#pragma once

#include "game/api/parsers/ApiDataParser.h"
#include "game/api/screens/MainScreenData.h"

namespace api {

struct UserMenuData;

// What the older town shows around the player. It follows the parsers that know parts of it better, without a request.
class MainScreenParser final : public ApiDataParser<MainScreenData> {
 public:
  MainScreenParser();

  // Counts the rewards of levels anew, in silence. The profile is asked for when it is out of date.
  void UpdateData(std::function<void()> onUpdated = {});
  // A partner has risen: asks for the screen again, and has the buildings of partners look for their rewards.
  void UpdatePartnerLevelUp();
  // The player has seen the news of these partners.
  Task<> TellShown(std::vector<std::string> partners);

  // The partner of a building in which a reward waits.
  std::optional<int64_t> FindRewardingPartner(int64_t buildingId) const;
  bool IsRewardAvailable(int64_t partnerId) const;

 private:
  void OnRequestData() override { Load(); }
  Task<> Load();

  void InvokeDataChangedEvent() override;
  // Tells when that is news.
  void Update(int MainScreenData::* count, int value);
  void FollowLevels(const UserMenuData& menu);
  void FollowServices();
  void UpdateLevelRewardsBadge();
  void ForgetShown();

  // Of which the backend hasn't heard yet that they were shown, so it brings their news again.
  std::vector<std::string> _shownPartners;
};

}  // namespace api
