#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace minigames::runner {

enum class BonusType : uint8_t { Magnet, Shield, SpeedBonus, BoxMultiplier };
BOOST_DESCRIBE_ENUM(BonusType, Magnet, Shield, SpeedBonus, BoxMultiplier)

// A power that the robot may have.
class BonusActivator : public Component {
 public:
  virtual BonusType GetBonusType() const = 0;
  virtual void Activate() = 0;
  // At once and in silence.
  virtual void Deactivate() = 0;
  // One of them is used up.
  Observable<BonusType> Expired() const { return _expired; }

 protected:
  void Expire() { _expired.OnNext(GetBonusType()); }

 private:
  Subject<BonusType> _expired{this};
};

// One that lasts for a while. Another one of the same kind makes that begin anew.
class TimedBonus : public BonusActivator {
 public:
  float TimeAction = 3;

  void Fields(engine::Fields& f) override { f("TimeAction", TimeAction); }
  void OnUpdate() override;

  void Activate() override;
  void Deactivate() override;

 protected:
  bool IsActive() const { return _isActive; }

 private:
  virtual void Begin() {}
  virtual void End() {}

  float _currentTime = 0;
  bool _isActive = false;
};

}  // namespace minigames::runner
