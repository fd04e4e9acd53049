#pragma once

#include "engine/streams/Subject.h"
#include "game/minigames/strap/rope/Rope.h"

namespace minigames::strap {

class Borders;
class Protector;

// Tapes the van up: what a finger does on its frame becomes strips of tape, as long as there is some on the roll. All
// points are seen from the van.
class Builder final : public Component {
 public:
  // There must be more than that for a new strip; and one that is let go is that long, or it comes off.
  static constexpr float MinAvailableLength = 0.2f, MinPlaceableLength = 0.5f;

  Ref<strap::Borders> Borders;
  // A template.
  Ref<Rope> Template;

  void Fields(engine::Fields& f) override;

  // All that there is.
  void SetMaxLength(float length);
  void Add(const Ref<Protector>& protector) { _protectors.push_back(protector); }

  // A finger comes down: on the end of a strip, which it takes, or anywhere else.
  void Begin(Vec2 point);
  // Leads the end in the hand there, or begins a strip if the point is on the frame.
  void Move(Vec2 point);
  // Lets go.
  void Drop();
  // Takes away what is in the hand.
  void ReleaseRope();
  // Ends the taping: from now on the strips are solid.
  void Deactivate();

  const std::vector<Ref<Rope>>& Ropes() const { return _ropes; }
  const Ref<Rope>& InHand() const { return _lastInstance; }
  // Of all strips; and which share of the tape is left.
  float CalculateLength() const;
  float LeftRatio() const { return std::clamp(1 - CalculateLength() / _maxLength, 0.0f, 1.0f); }

  Observable<> LengthChanged() const { return _lengthChanged; }
  Observable<> Placed() const { return _placed; }
  Observable<> Torn() const { return _torn; }

 private:
  Vec2 OntoFrame(Vec2 point) const;
  void Spawn(Vec2 point);
  void Take(const Ref<Rope>& rope, int peak);
  std::pair<Ref<Rope>, int> FindPeak(Vec2 point) const;
  bool SlipsOff(const Rope& rope) const;

  float _maxLength = 1;
  bool _isActive = true;
  std::vector<Ref<Rope>> _ropes;
  std::vector<Ref<Protector>> _protectors;
  Ref<Rope> _lastInstance;
  Subject<> _lengthChanged{this}, _placed{this}, _torn{this};
};

}  // namespace minigames::strap
