#pragma once

#include "game/api/parsers/ApiDataParserWithArgs.h"
#include "game/api/partners/ServicesData.h"

namespace api {

struct LockedServiceParserArgs {
  int64_t PartnerId = 0;

  bool operator==(const LockedServiceParserArgs&) const = default;
};

// What there is to know of a service before it is unlocked, row by row. No endpoint brings it yet, so whoever has an
// answer hands it over with `SetData`.
class LockedServiceParser final : public ApiDataParserWithArgs<std::vector<IServicesData>, LockedServiceParserArgs> {
 public:
  LockedServiceParser() : ApiDataParserWithArgs(30) {}

  static std::vector<IServicesData> ParseService(const Json& landing);

 private:
  void OnRequestData(const LockedServiceParserArgs& partner) override { DataIsReady(partner, false); }
};

}  // namespace api
