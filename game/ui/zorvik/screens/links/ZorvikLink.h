#pragma once

#include "engine/base/Lifetime.h"
#include "engine/base/WeakRef.h"
#include "engine/math/Vector.h"
#include "game/ui/zorvik/screens/links/ILinkable.h"

namespace ui::zorvik {

// Lets the slave go along with the master. Each has a range of its own, from its start to its end.
class ZorvikLink final : public Object {
 public:
  ZorvikLink(const Ref<ILinkable>& master, const Ref<ILinkable>& slave, Vec2 masterRange, Vec2 slaveRange);

  Ref<ILinkable> Master() const { return _master.Lock(); }
  Ref<ILinkable> Slave() const { return _slave.Lock(); }
  // Nothing follows any more once either of them is gone.
  bool IsOver() const { return !_master || !_slave; }

  void Link();
  void Break();

  // Beyond the ranges it goes on in the same way.
  void UpdateSlave(float value);

 private:
  WeakRef<ILinkable> _master, _slave;
  // What isn't part of a scene lasts as long as it is linked.
  Ref<Object> _heldMaster, _heldSlave;
  Vec2 _masterRange, _slaveRange;
  Ref<IDisposable> _link;
  Lifetime _life;
};

// A function as a part of the chain: it is called with each value, which then goes on to its own slaves.
class ZorvikLinkableAction final : public Object, public ILinkable {
 public:
  explicit ZorvikLinkableAction(std::function<void(float)> action) : _action(std::move(action)) {}

  Observable<float> LinkUpdated() const override { return _linkUpdated; }
  void SetLinkValue(float value) override;

 private:
  std::function<void(float)> _action;
  Subject<float> _linkUpdated;
};

}  // namespace ui::zorvik
