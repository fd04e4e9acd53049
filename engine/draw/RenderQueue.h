#pragma once

#include "engine/draw/Geometry.h"
#include "engine/math/Bounds.h"

namespace engine {

class Batches;
struct BatchStep;
class Camera;
class Framebuffer;
class Material;
class PropertyValues;
class RenderQueue;
class Texture;

// Where something stands among all that is drawn, whatever kind of thing it is: first by layer, then by order, then the
// farther before the nearer. What is equal is drawn as it was added.
struct DrawOrder {
  int Layer = 0;
  int Order = 0;
  float Distance = 0;
};

// A rectangle outside of which nothing is drawn, in the plane of its `Place`. Its corners may be rounded, and within
// `Softness` from an edge, things fade out.
struct ClipArea {
  Rect Area;
  float CornerRadius = 0;
  Vec2 Softness{0, 0};
  Mat4 Place{1};
  // How much is seen of what is inside.
  float Opacity = 1;
  // Another one that holds as well; its own outer one doesn't count.
  const ClipArea* Outer = nullptr;
};

// Masks of any shape. A shape that opens a mask marks the pixels which it covers; what is drawn one level higher shows
// only there, until the same shape closes the mask. Masks may be nested up to 15 levels deep. Where a rectangle or a
// rounded one will do, a `ClipArea` costs less and has smooth edges.
enum class MaskStep : uint8_t { None, Open, Close };

// One thing to draw. What it points to must stay as it is until the picture is drawn.
struct DrawItem {
  const Geometry* Shape = nullptr;
  const Mat4* Place = nullptr;                // from the shape's space to the world; for an overlay, to screen pixels
  const Material* Surface = nullptr;          // the plain one for images when there is none
  const PropertyValues* Overrides = nullptr;  // come before those of the material
  const Texture* MainTexture = nullptr;       // comes before that of the material
  Color Tint;                                 // multiplies the colours of the vertices
  const ClipArea* Clip = nullptr;
  uint8_t MaskLevel = 0;  // how many masks it is within; what opens or closes one is not within it
  MaskStep Mask = MaskStep::None;
};

// Solid things that stay on the graphics card and are drawn by their keeper, before all else. Both functions answer how
// many steps they took.
class ISolids {
 public:
  virtual ~ISolids() = default;
  // Draws into textures what it will need for a picture of this size.
  virtual int Prepare(const RenderQueue& queue, IntVec2 size) = 0;
  virtual int Draw(const RenderQueue& queue) = 0;
};

// Collects what one picture consists of, sorts it, and draws it in as few steps as the order allows: things that don't
// overlap may change places so that those of a kind are drawn together.
class RenderQueue {
 public:
  RenderQueue();
  ~RenderQueue();

  // The camera that looks, or nothing for what lies over the pictures of all cameras.
  const Camera* Viewer() const { return _viewer; }
  // The directions of the picture in the world: right, up and into it.
  const glm::mat3& Axes() const { return _axes; }
  // Straight up, and so long that it is seen as one unit by a viewer who looks down. What faces the viewer stands so,
  // as it would lean into walls if it faced them squarely.
  Vec3 Upright() const { return {0, 1 / std::max(_axes[1].y, 0.2f), 0}; }
  // Whether any of a ball or a box can be in the picture.
  bool CanShow(Vec3 center, float radius) const;
  bool CanShow(const Bounds& box) const;
  // How much of the picture's height one unit takes up at this point.
  float ShareOfHeight(Vec3 point) const;
  const Mat4& WorldToPicture() const { return _worldToPicture; }

  void Add(const DrawOrder& order, const DrawItem& item);
  // For this picture. Answers whether they are new to it.
  bool SetSolids(ISolids& solids) { return std::exchange(_solids, &solids) != &solids; }

  // For whoever makes the picture.
  void Begin(const Mat4& worldToPicture, const Camera* viewer = nullptr);
  // Without a background, it is drawn over what is there.
  void Finish(const Framebuffer& target, std::optional<Color> background = {});

  // How many steps the last picture took.
  int StepCount() const;

 private:
  struct Entry {
    uint64_t Key;
    uint32_t Index;
    auto operator<=>(const Entry&) const = default;
  };
  struct OnCard;

  void SortIntoSteps();
  void DrawSteps();
  void DrawStep(const BatchStep& step) const;

  const Camera* _viewer = nullptr;
  Mat4 _worldToPicture{1};
  glm::mat3 _axes{1};
  std::array<Vec4, 4> _sides;  // the planes that bound the view, facing inwards
  Vec4 _depth{0};
  float _heightOfUnit = 1;
  ISolids* _solids = nullptr;
  int _solidSteps = 0;
  std::vector<DrawItem> _items;
  std::vector<Entry> _entries;
  std::unique_ptr<Batches> _batches;
  std::unique_ptr<OnCard> _onCard;
};

}  // namespace engine
