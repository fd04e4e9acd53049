#pragma once

#include "engine/base/Runtime.h"
#include "game/ui/zorvik/screens/links/ZorvikLink.h"

namespace ui::zorvik {

// Who goes along with whom on the menus: a tint with the sheet over it, a sheet with the one that covers it.
//
//     The<ZorvikLinkage>().CreateLink(_upper, _lower);
class ZorvikLinkage final : public Module {
 public:
  static constexpr Vec2 WholeWay{0, 1};

  // A second link between the same two changes nothing.
  void CreateLink(const Ref<ILinkable>& master, const Ref<ILinkable>& slave, Vec2 masterRange = WholeWay,
                  Vec2 slaveRange = WholeWay);

  void BreakLink(const Ref<ILinkable>& master, const Ref<ILinkable>& slave);
  // All that follow this one.
  void BreakLink(const Ref<ILinkable>& master);

  bool HasLink(const Ref<ILinkable>& master, const Ref<ILinkable>& slave) const;
  bool HasLink(const Ref<ILinkable>& master) const;

 private:
  template <class Predicate>
  void Break(Predicate matches);

  // In the order in which they were made, which is the one in which the slaves of a master hear of it.
  std::vector<Ref<ZorvikLink>> _links;
};

}  // namespace ui::zorvik
