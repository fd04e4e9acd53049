#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/network/http/ClientConfig.h"

namespace api {

// Lets the first generation's API speak for the user who is signed in. When it ends, nothing of that user is left for
// the next one: no data, and no answer that is still on its way.
class ApiSession final : public BaseDisposable {
 public:
  explicit ApiSession(const network::ClientConfig& client, std::string userId = {});

 private:
  void OnDispose() override;
};

}  // namespace api
