#pragma once

#include "engine/navigation/NavAreas.h"
#include "engine/navigation/NavLink.h"

namespace engine {

class NavCorridor;

enum class NavPathStatus : uint8_t {
  None,      // there is no destination
  Pending,   // its turn to search comes in one of the next frames
  Complete,  // the way leads to the place on the mesh that is nearest to the destination
  Partial,   // there is no such way, and it leads as near as one gets
  Invalid,   // the agent or its destination is nowhere near a mesh
};

// Walks its object over the navigation mesh, and turns it where it goes. It keeps its destination through a new bake, a
// warp and being disabled. Agents step aside for each other, but never wait, so no crowd gets jammed.
class NavAgent final : public Component {
 public:
  // So far it looks for others.
  static constexpr float Sight = 1.5f;

  float Speed = 1;
  float Acceleration = 6;
  // The share of the remaining turn that is made in a second.
  float TurnRate = 10;
  float StoppingDistance = 0;
  float Radius = 0.25f;
  // It stands, and later goes on as if nothing had been.
  bool IsStopped = false;

  NavAgent();
  ~NavAgent() override;

  NavAreaMask AreaMask() const { return _areas; }
  void SetAreaMask(NavAreaMask areas);

  // The only way to put it elsewhere: on the nearest place of the mesh, or right there and with false if there is none.
  bool Warp(Vec3 position);
  Vec3 Velocity() const { return _velocity; }

  const std::optional<Vec3>& Destination() const { return _destination; }
  void SetDestination(Vec3 destination);
  void ResetPath();
  NavPathStatus PathStatus() const { return _status; }
  // False once it has come as near to its destination as it ever will.
  bool IsUnderWay() const { return _status == NavPathStatus::Pending || _isWalking || _passage; }
  // From where it is to where it will stop.
  std::vector<Vec3> PathCorners() const;

  // It waits a frame at the beginning of a link, and then goes straight over it, unless it is warped off.
  const std::optional<NavLinkPassage>& CurrentLink() const { return _passage; }
  // Jumps to the far end.
  void CompleteLink();

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Navigation;

  using Neighbors = std::span<const NavAgent* const>;

  void Replan();
  void Plan();
  void AdaptToMesh();
  void Step(float seconds, Neighbors neighbors);
  void Walk(float seconds, Neighbors neighbors);
  void FollowLink(float seconds);
  void MakeRoom(float seconds, Neighbors neighbors);
  float Sidestep(Vec3 ahead, Neighbors neighbors) const;
  void Turn(float seconds);
  void MoveTo(Vec3 position);

  NavAreaMask _areas = NavAreaMask::All();
  std::unique_ptr<NavCorridor> _corridor;
  Vec3 _position{0, 0, 0};
  Vec3 _velocity{0, 0, 0};
  float _pace = 0;

  std::optional<Vec3> _destination;
  NavPathStatus _status = NavPathStatus::None;
  bool _isWalking = false;
  std::optional<NavLinkPassage> _passage;
};

}  // namespace engine
