#pragma once

#include "game/town/attractions/areas/InteractAreaLogic.h"

namespace town::attractions {

// The places of the town that open a web page. The scene has their objects, and a static file all the rest.
class InteractAreaEntity final : public BaseDisposable {
 public:
  struct Ctx {
    std::function<Task<std::optional<network::InteractAreasConfig>>()> GetConfig;
    InteractAreaServices Services;
  };

  explicit InteractAreaEntity(Ctx ctx);

 private:
  Task<> Start();

  Ctx _ctx;
};

}  // namespace town::attractions
