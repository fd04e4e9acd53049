#pragma once

#include "game/ui/billboards/BillboardView.h"

namespace engine {
class SceneObject;
}

namespace ui::billboards {

// Whether a material can show posters.
using IsMaterialValid = std::function<bool(const Material&)>;

// Makes a billboard of the object with this name in a building's model. The log tells why there is none.
Ref<BillboardView> MakeBillboard(const SceneObject& building, const std::string& assetKey, const std::string& surfaceId,
                                 const IsMaterialValid& isValid);

// Materials that nobody else uses, of all surfaces that can show posters.
std::vector<Ref<Material>> OwnMaterialsOf(const BillboardView& view, const IsMaterialValid& isValid);

}  // namespace ui::billboards
