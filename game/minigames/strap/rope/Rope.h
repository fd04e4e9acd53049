#pragma once

#include "engine/models/ModelRenderer.h"
#include "game/minigames/strap/rope/Strip.h"
#include "game/minigames/strap/rope/TapeModel.h"

namespace minigames::strap {

// A strip of tape on the van's frame. One of its ends may be in the player's hand; the other one sticks. It holds the
// load once it is baked.
class Rope final : public Component {
 public:
  Ref<ModelRenderer> Look;
  Color Paint, TautPaint;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  // A new one, both of whose ends are there. Later ones lie on earlier ones.
  void Init(Vec2 place, float depth, int order, float availableLength);
  int Order() const { return _order; }
  // Takes an end into the hand, 0 for the first one. The other one is what it reaches away from.
  void Init(int peak, float availableLength);
  // As far as there is tape.
  void Move(Vec2 point);
  void Place();
  // Makes it solid.
  void Bake();
  // It goes in two halves.
  void Tear();
  // Something has hit it there, so fast.
  void Strain(Vec2 place, float speed);

  const std::array<Vec2, 2>& Peaks() const { return _peaks; }
  Vec2 LastPeakPosition() const { return _peaks[_motion]; }
  float Length() const { return glm::distance(_peaks[0], _peaks[1]); }
  bool IsPlaced() const { return _isPlaced; }

 private:
  void Show();

  std::array<Vec2, 2> _peaks{Vec2(0), Vec2(0)};
  size_t _motion = 1;
  int _order = 0;
  float _availableLength = 0, _depth = 0;
  bool _isPlaced = false, _isBaked = false, _isTearing = false;
  // The hand wants more than there is.
  bool _isTaut = false;
  // How it swings after a blow.
  float _swing = 0, _swingSpeed = 0;
  TapeShape _shape;
};

}  // namespace minigames::strap
