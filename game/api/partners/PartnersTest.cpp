/*
 * Checks which rows a landing gives, which parser hears which socket message, and which categories
 * count as a partner's. Rows and notifications are flattened into short strings, so that one
 * comparison covers both content and order.
 */
#include "engine/test/TestGame.h"
#include "game/api/partners/LockedServiceParser.h"
#include "game/api/partners/PartnerNotifications.h"
#include "game/api/partners/ServicesConstants.h"

namespace api {

namespace {

using testing::ElementsAre;

// Writes the service as "service ", an empty row as "- ", an action as its text, and the button as
// category and link without a space between them.
std::string RowsOf(std::string_view landingType) {
  auto landing = ParseWireJson(R"({"unlockActions": ["a", "b"], "externalServiceLinkView": {"link": "l", "text": "t"},
      "partnerImmovableMetaView": {"name": "", "id": 5, "shortDescription": "", "category": "CABBO", "metaType": "",
          "assetKey": "", "displayCategory": "", "businessId": "", "description": ""}})");
  landing["landingType"] = landingType;
  std::string rows;
  for (auto& row : LockedServiceParser::ParseService(landing)) {
    if (std::holds_alternative<LandingsData>(row)) rows += "service ";
    if (std::holds_alternative<EmptyData>(row)) rows += "- ";
    if (auto* action = std::get_if<UnlockAction>(&row)) rows += action->Action + " ";
    if (auto* button = std::get_if<LockedServiceButtonData>(&row)) rows += button->Category + button->LinkView.Link;
  }
  return rows;
}

}  // namespace

TEST(Partners, ALockedServiceTellsHowToUnlockItAndLeadsThere) {
  EXPECT_EQ(RowsOf("locked"), "service - a - b CABBOl");
  // Unlocked, it loses the actions and also the link, hence no "l" after "CABBO". The two calls
  // differ in the case of the first letter too, and both have to be read.
  EXPECT_EQ(RowsOf("Unlocked"), "service CABBO");
}

TEST(Partners, EachNotificationReachesItsOwnParser) {
  TestGame game;
  std::vector<std::string> heard;
  auto risen = New<PartnerLevelUpUpdateParser>();
  auto unlocked = New<PartnerUnlockedParser>();
  AddTo(game,
        risen->OnMessageParsed().Subscribe([&](const std::string& category) { heard.push_back("up " + category); }));
  AddTo(game, unlocked->OnMessageParsed().Subscribe(
                  [&](const std::string& category) { heard.push_back("open " + category); }));
  // Both parsers get both messages, so one that ignored the operation would add entries here. The
  // inner message is JSON within a string, which is why its quotes are escaped.
  for (auto message : {R"({"operation": "partner-level-up", "message": "{\"category\": \"x\"}"})",
                       R"({"operation": "partner-immovable-unlocked", "message": "{}"})"}) {
    risen->OnMessageReceived(message);
    unlocked->OnMessageReceived(message);
  }
  // The second message has no category, which reads as an empty string and is still reported.
  EXPECT_THAT(heard, ElementsAre("up x", "open "));
}

TEST(Partners, TheTownsOwnCategoryIsNone) {
  EXPECT_TRUE(ServicesConstants::IsValid("WALLETRA"));
  for (auto other : {"GLINTRA", "cabbo", "", "5"}) EXPECT_FALSE(ServicesConstants::IsValid(other)) << other;
}

}  // namespace api
