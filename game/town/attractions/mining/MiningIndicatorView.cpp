#include "game/town/attractions/mining/MiningIndicatorView.h"

#include "engine/scene/Register.h"

namespace town::attractions {

COMPONENT(MiningIndicatorView)

void MiningIndicatorView::Fields(engine::Fields& f) { f("MeshRenderer", _meshRenderer); }

}  // namespace town::attractions
