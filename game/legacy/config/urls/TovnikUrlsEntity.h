#pragma once

#include "engine/data/Fields.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// The pages to which the older town leads.
struct TovnikUrlsConfig final : Object {
  std::string FeedbackUrl, TermsUrl, PrivacyPolicyUrl, ThirdPartyUrl, QuorProjectUrl;
  std::string DailyAchievesUrl, DailyUrl, DailyUrlWithTasksActivation;
  // The experiments whose players have the day's tasks activated.
  std::vector<std::string> DailyAGroupFlags;
  // Of the payment service, before the player uses it and after.
  std::string LockedPayUrl, UnlockedPayUrl;
  std::string PigeonUrl, SquirrelUrl, UniversalEventUrl;

  void Fields(engine::Fields& f);
};

// Brings these pages up to date, so that they can change without a new version of the game.
class TovnikUrlsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    bool IsTesting = false;
  };

  explicit TovnikUrlsEntity(const Ctx& ctx) { LoadUrlsConfig(ctx.IsTesting); }

  // As the game has them by itself, until a list has been downloaded. Ask anew each time.
  static const Ref<TovnikUrlsConfig>& Urls();

 private:
  static Task<> LoadUrlsConfig(bool isTesting);
};

}  // namespace legacy
