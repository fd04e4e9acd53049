#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace match3 {

enum class TypeBackgroundTile { Empty, InnerRounded, InnerStraight, OuterRounded, Filled, OuterCircle };

struct TileCorner {
  TypeBackgroundTile Type = TypeBackgroundTile::Empty;
  float Rotation = 0;
  bool FlipX = false, FlipY = false;

  bool operator==(const TileCorner&) const = default;
};

// A square of the board's plate or of the rim around it, in four quarters.
class BackgroundTile final : public Component {
 public:
  // Left top, right top, left down, right down.
  using Corners = std::array<TileCorner, 4>;

  // Those of the tile at a coordinate, which follow from where there are cells around it.
  static Corners CornersAt(IntVec2 coord, const std::function<bool(IntVec2)>& hasCell);

  void Fields(engine::Fields& f) override;

  void Show(const Corners& corners);

  // For each type but the empty one, drawn as a left top corner.
  std::vector<Ref<Sprite>> PieceList;
  std::vector<Ref<SpriteRenderer>> Quarters;
};

}  // namespace match3
