#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/help/OnboardBoot.h"

namespace minigames::frame {

// Opens and closes the help of a game, and tells everything that has to stand still or out of the way.
class OnboardEntity final : public BaseDisposable {
 public:
  // The boot's fields say all.
  explicit OnboardEntity(const OnboardBoot& boot);

 private:
  const Ref<Property<bool>> _onboardActive = AddTo(this, New<Property<bool>>(false));
};

}  // namespace minigames::frame
