#pragma once

#include "engine/physics/Body.h"

namespace minigames::hatch {

// A thing in the room. Two of the same name are a pair.
class Interactive final : public Component {
 public:
  // How it lies in the hatch, with its face to the player.
  Vec3 EndpointBasket{-34, 160, 0};
  // The hatch has taken it, and carries it from now on.
  bool IsInBasket = false;
  // Not any more, once its pair is complete.
  bool CanBePicked = true;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnUpdate() override;

  const std::string& Name() const { return Owner().Name(); }

  // Takes it out of the heap: only its transform moves it, and it is in nobody's way.
  void Hold();
  bool IsHeld() const { return _body->IsKinematic; }
  // Lets it fly. The hatch takes it for as long as it is thrown.
  void Throw(Vec3 velocity);
  bool IsThrown() const;
  // Sends it to a place in a bow, on which the hatch leaves it alone.
  void HopTo(Vec3 place);
  bool IsHopping() const;

  // First turns so that the player sees its face, and then about the axis, whose length is the speed.
  void StartRotation(Vec3 axis);
  void Spin(Vec3 axis);
  void StopRotation();

 private:
  void Release(Vec3 velocity);

  Ref<Body> _body;
  bool _canRotation = false;
  Vec3 _axisRotation{0, 0, 0};
  double _thrownUntil = 0, _hopsUntil = 0;
};

}  // namespace minigames::hatch
