/*
 * Keeps one list of page addresses for everybody. It starts as the one among the game's own assets
 * and is replaced as a whole once a JSON file from the content server has been downloaded and
 * parsed. The entity itself holds nothing; making one merely starts the download.
 */
#include "game/legacy/config/urls/TovnikUrlsEntity.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/net/ContentServer.h"
#include "engine/net/Download.h"

namespace legacy {

RECORD(TovnikUrlsConfig)

namespace {

struct CurrentUrls final : Module {
  Ref<TovnikUrlsConfig> Config = The<Assets>().Load<TovnikUrlsConfig>("config/legacy/TovnikUrlsConfig");
};

}  // namespace

void TovnikUrlsConfig::Fields(engine::Fields& f) {
  f("feedbackUrl", FeedbackUrl);
  f("termsUrl", TermsUrl);
  f("privacyPolicyUrl", PrivacyPolicyUrl);
  f("thirdPartyUrl", ThirdPartyUrl);
  f("quorProjectUrl", QuorProjectUrl);
  f("dailyAchievesUrl", DailyAchievesUrl);
  f("dailyUrl", DailyUrl);
  f("dailyUrlWithTasksActivation", DailyUrlWithTasksActivation);
  f("dailyAGroupFlags", DailyAGroupFlags);
  f("lockedPayUrl", LockedPayUrl);
  f("unlockedPayUrl", UnlockedPayUrl);
  f("pigeonUrl", PigeonUrl);
  f("squirrelUrl", SquirrelUrl);
  f("universalEventUrl", UniversalEventUrl);
}

// Refers to the very field that a download reassigns, so whoever must stay with one list across a
// wait copies the Ref.
const Ref<TovnikUrlsConfig>& TovnikUrlsEntity::Urls() { return The<CurrentUrls>().Config; }

Task<> TovnikUrlsEntity::LoadUrlsConfig(bool isTesting) {
  auto path = fmt::format("Solvarn/Configs/Static/{}/TovnikUrlsConfig.json", isTesting ? "Debug" : "Production");
  try {
    auto text = co_await Download(The<ContentServer>().UrlOf(path));
    // All at once: what the file leaves out is empty from now on.
    The<CurrentUrls>().Config = FromJsonText<Ref<TovnikUrlsConfig>>(text);
  } catch (const Failure&) {
    // The field is assigned only after the text has been parsed, so a Failure on the way leaves
    // the former list in use.
    Log::Exception();
  }
}

}  // namespace legacy
