#include "bench/Allocations.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Stage.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/test/TestGame.h"

namespace {

// A picture so small that filling it costs next to nothing: what is left is our own work and the driver's.
constexpr IntVec2 TinyScreen{32, 64};

// Buttons, each with a shape, a picture and a text.
class Buttons final : public IVisible {
 public:
  explicit Buttons(int count) : _picture(New<Texture>(Picture({256, 256}))), _places(count) {
    for (auto& shape : _shapes) shape.AddRect({{0, 0}, {0.5f, 0.5f}}, {{0, 0}, {1, 1}});
    for (int i = 0; i < count; ++i) _places[i] = glm::translate(Mat4(1), Vec3(i % 20, i / 20, 0));
    The<Stage>().Show(*this, Stage::Place::Overlay);
  }

  void Draw(RenderQueue& queue) override {
    auto& materials = The<StandardMaterials>();
    for (auto& place : _places) {
      queue.Add({}, {.Shape = &_shapes[0], .Place = &place, .Surface = materials.Shape.Get()});
      queue.Add({}, {.Shape = &_shapes[1], .Place = &place, .MainTexture = _picture.Get()});
      queue.Add({}, {.Shape = &_shapes[2], .Place = &place});
    }
  }

 private:
  Ref<Texture> _picture;
  std::array<Geometry, 3> _shapes;
  std::vector<Mat4> _places;
};

void Draw500CanvasElements(benchmark::State& state) {
  TestGame game;
  auto graphics = GraphicsContext::Headless(TinyScreen);
  Buttons buttons(500 / 3);
  MeasurePictures(state, game);
}
BENCHMARK(Draw500CanvasElements)->Unit(benchmark::kMicrosecond);

}  // namespace
