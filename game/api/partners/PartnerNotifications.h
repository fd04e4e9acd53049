#pragma once

#include "game/api/parsers/ApiSocketMessageParser.h"

namespace api {

// News of a partner's service, told by its category. Empty when there is none.
class PartnerNotificationParser : public ApiSocketMessageParser<std::string> {
 protected:
  using ApiSocketMessageParser::ApiSocketMessageParser;

  std::string Parse(const Json& message) const override;
};

// The service has risen to its next level.
class PartnerLevelUpUpdateParser final : public PartnerNotificationParser {
 public:
  PartnerLevelUpUpdateParser() : PartnerNotificationParser("partner-level-up") {}
};

// Its building can be placed.
class PartnerUnlockedParser final : public PartnerNotificationParser {
 public:
  PartnerUnlockedParser() : PartnerNotificationParser("partner-immovable-unlocked") {}
};

}  // namespace api
