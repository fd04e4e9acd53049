#pragma once

#include "engine/draw/Mesh.h"
#include "engine/streams/Subject.h"

namespace ui::billboards {

// Surfaces that show posters, all the same one.
class BillboardView final : public Component {
 public:
  // By which the backend names its posters.
  std::string Id;
  std::vector<Ref<MeshRenderer>> MeshRenderers;

  void Fields(engine::Fields& f) override;
  void OnEnable() override { _enabled.OnNext(true); }
  void OnDisable() override { _enabled.OnNext(false); }
  void OnDestroy() override { _destroyed.OnNext(); }

  Observable<bool> EnabledChanged() const { return _enabled; }
  Observable<> Destroyed() const { return _destroyed; }

 private:
  Subject<bool> _enabled{this};
  Subject<> _destroyed{this};
};

}  // namespace ui::billboards
