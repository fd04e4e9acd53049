/*
 * Keeps the list of links that let a slave follow its master, and answers which pairs exist. A new
 * link goes to the end of the list and is started there; one that is over stays listed until the
 * next creation or break sweeps it out.
 */
#include "game/ui/zorvik/screens/links/ZorvikLinkage.h"

namespace ui::zorvik {

void ZorvikLinkage::CreateLink(const Ref<ILinkable>& master, const Ref<ILinkable>& slave, Vec2 masterRange,
                               Vec2 slaveRange) {
  // Swept before HasLink is asked, so that an ended link between the same two doesn't block a new
  // one.
  std::erase_if(_links, [](auto& link) { return link->IsOver(); });
  if (!master || !slave || HasLink(master, slave)) return;
  auto link = New<ZorvikLink>(master, slave, masterRange, slaveRange);
  _links.push_back(link);
  link->Link();
}

template <class Predicate>
void ZorvikLinkage::Break(Predicate matches) {
  // One that is being told something right now hears no more of it.
  for (auto& link : _links) {
    // Matches are ended before they are erased, since dropping one from the list wouldn't stop it
    // while somebody else holds it.
    if (matches(*link)) link->Break();
  }
  std::erase_if(_links, [&](auto& link) { return link->IsOver() || matches(*link); });
}

void ZorvikLinkage::BreakLink(const Ref<ILinkable>& master, const Ref<ILinkable>& slave) {
  if (master && slave) Break([&](auto& link) { return link.Master() == master && link.Slave() == slave; });
}

void ZorvikLinkage::BreakLink(const Ref<ILinkable>& master) {
  if (master) Break([&](auto& link) { return link.Master() == master; });
}

bool ZorvikLinkage::HasLink(const Ref<ILinkable>& master, const Ref<ILinkable>& slave) const {
  return master && slave &&
         std::ranges::any_of(_links, [&](auto& link) { return link->Master() == master && link->Slave() == slave; });
}

bool ZorvikLinkage::HasLink(const Ref<ILinkable>& master) const {
  return master && std::ranges::any_of(_links, [&](auto& link) { return link->Master() == master; });
}

}  // namespace ui::zorvik
