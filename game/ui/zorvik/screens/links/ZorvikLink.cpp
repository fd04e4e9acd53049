/*
 * Passes the value of a master on to a slave, carried over from the range of one to that of the
 * other, until the link is broken or the slave is gone.
 */
#include "game/ui/zorvik/screens/links/ZorvikLink.h"

namespace ui::zorvik {

namespace {

// A component lives with its scene, so the link must not keep it alive.
Ref<Object> HeldByLink(const Ref<ILinkable>& end) { return end.As<Component>() ? nullptr : end.As<Object>(); }

}  // namespace

ZorvikLink::ZorvikLink(const Ref<ILinkable>& master, const Ref<ILinkable>& slave, Vec2 masterRange, Vec2 slaveRange)
    : _master(master),
      _slave(slave),
      _heldMaster(HeldByLink(master)),
      _heldSlave(HeldByLink(slave)),
      _masterRange(masterRange),
      _slaveRange(slaveRange) {}

void ZorvikLink::Link() {
  if (!_link) _link = AddTo(_life, _master->LinkUpdated().Subscribe([this](float value) { UpdateSlave(value); }));
}

void ZorvikLink::Break() {
  if (auto link = std::exchange(_link, nullptr)) link->Dispose();
}

void ZorvikLink::UpdateSlave(float value) {
  auto slave = _slave.Lock();
  if (!slave) return;
  // From 0.5..1 to 0..1, a value of 0.75 gives 0.5 and 0.25 gives -0.5. The master's range needs a
  // width, as it is divided by.
  float share = (value - _masterRange.x) / (_masterRange.y - _masterRange.x);
  slave->SetLinkValue(share * (_slaveRange.y - _slaveRange.x) + _slaveRange.x);
}

void ZorvikLinkableAction::SetLinkValue(float value) {
  TryInvoke(_action, value);
  _linkUpdated.OnNext(value);
}

}  // namespace ui::zorvik
