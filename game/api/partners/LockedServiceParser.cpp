/*
 * Turns the JSON of one landing into the rows of a list: the service itself first, then what
 * unlocks it, and the button last. Actions and link are used only while the status is Locked; with
 * any other status there are just two rows.
 */
#include "game/api/partners/LockedServiceParser.h"

namespace api {

std::vector<IServicesData> LockedServiceParser::ParseService(const Json& landing) {
  struct Landing {
    ServiceUnlockStatus LandingType = ServiceUnlockStatus::Locked;
    MetaData PartnerImmovableMetaView;
    std::vector<std::string> UnlockActions;
    ExternalServiceLink ExternalServiceLinkView;

    void Fields(engine::Fields& f) {
      using enum FieldOption;
      f("landingType", LandingType, Required);
      f("partnerImmovableMetaView", PartnerImmovableMetaView, Required);
      f("unlockActions", UnlockActions);
      f("externalServiceLinkView", ExternalServiceLinkView, NullIsMissing);
    }
  };
  // The names are bound by position, so they have to follow the order in which Landing declares
  // its members.
  auto [status, meta, actions, link] = FromJson<Landing>(landing);

  std::vector<IServicesData> rows{LandingsData{.UnlockStatus = status, .PartnerMeta = meta}};
  LockedServiceButtonData button{.Category = meta.Category, .Status = status, .MetaId = meta.Id};
  if (status == ServiceUnlockStatus::Locked) {
    for (auto& action : actions) {
      // An empty row goes before each action, so two actions give service, empty, a, empty, b,
      // button.
      rows.push_back(EmptyData());
      rows.push_back(UnlockAction{action});
    }
    button.LinkView = link;
  }
  rows.push_back(button);
  return rows;
}

}  // namespace api
