/*
 * Takes the category out of a socket message, in one way for both notifications.
 */
#include "game/api/partners/PartnerNotifications.h"

#include "game/api/fields/ReadBy.h"

namespace api {

std::string PartnerNotificationParser::Parse(const Json& message) const {
  return Inner<std::string, "category", FieldOption::None>(message);
}

}  // namespace api
