#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// Makes a new code of a service, such as "PANTRIX". For `Grant`.
void MintPromocode(Call& call, const std::string& service);
// What a code of a service is good for, in a few words.
const std::string& DescribeOffer(Call& call, const std::string& service);
// Whether one is still good, but not for long.
bool HasExpiringPromocode(Call& call);

}  // namespace standins::backend
