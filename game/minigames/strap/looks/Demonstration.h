#pragma once

#include "engine/models/ModelRenderer.h"
#include "game/minigames/strap/rope/Strip.h"
#include "game/minigames/strap/rope/TapeModel.h"

namespace minigames::strap {

class Delivery;

// A hand that draws a strip across the load, again and again, until the player has stuck one.
class Demonstration final : public Component {
 public:
  Ref<ModelRenderer> Tape;
  Ref<Transform> Hand;
  Color Paint;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void Begin(const Ref<Delivery>& level, const Strip& strip);

 private:
  void Show(float share);

  Ref<Delivery> _level;
  Strip _strip;
  float _time = 0;
};

}  // namespace minigames::strap
