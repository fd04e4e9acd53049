#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/data/Json.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/RenderTexture.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/models/ModelBatch.h"
#include "engine/models/ModelRenderer.h"
#include "engine/models/Photograph.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "workshop/run/Job.h"

namespace workshop {

using namespace engine;

namespace {

// Draws what the workshop has made as small as it is at the upper edge of the view in which a town opens, a screenful
// at a time. Then it looks at the same from nearby, when each model has all its triangles, and compares.
class OpeningView : public testing::Test {
 protected:
  OpeningView() {
    auto eye = New<SceneObject>();
    _camera = eye->AddComponent<Camera>();
    _camera->IsOrthographic = true;
    _camera->FarClip = 2 * Away;
    _camera->Target = New<RenderTexture>(IntVec2(1));
    eye->GetTransform().SetLocalAngles(toy_look::ViewAngles);
    PutIntoScene(eye);
    _ground->AddComponent<ModelBatch>();
    PutIntoScene(_ground);
  }

  // In units of the models, which a town may show larger than they are.
  void LookFrom(float distance, float scale = 1) {
    float down = glm::radians(toy_look::ViewAngles.x), half = glm::radians(6.0f);
    float depth = distance * std::sin(down) * std::cos(half) / std::sin(down - half);
    _height = 2 * std::tan(half) * depth / scale;
  }

  void Show(const std::string& home, const std::string& folder) {
    if (home != "assets") The<Assets>().AddFolder(MadeFolder() / home);
    for (auto& file : FilesBelow(MadeFolder() / home / folder)) {
      if (file.extension() == ".model") Show((folder / file.parent_path() / file.stem()).string());
    }
  }

  // What looks different from near.
  std::vector<std::string> FindChanged() {
    Compare();
    return _changed;
  }

 private:
  static constexpr int Pixels = 812;
  static constexpr float Away = 1000;

  void Show(const std::string& key) {
    auto object = New<SceneObject>(key);
    object->AddComponent<ModelRenderer>()->SetModel(The<Assets>().Load<Model>(key));
    Rect seen = SeenArea(*object);
    // Of what is larger than the screen, the middle has to do.
    Vec2 size = glm::min(seen.Size + 1.0f, Vec2(_height));
    if (_corner.x + size.x > _height) _corner = {0, _rowTop};
    if (_corner.y + size.y > _height) Compare();
    object->GetTransform().SetLocalPosition(toy_look::ViewAxes() * Vec3(_corner + size / 2.0f - seen.Center(), 0));
    PutIntoScene(object, key.starts_with("tiles/") ? &_ground->GetTransform() : nullptr);
    _shown.emplace_back(object, Rect{_corner, size});
    _corner.x += size.x;
    _rowTop = std::max(_rowTop, _corner.y + size.y);
  }

  void Compare() {
    Picture far = Look({0, 0}, 1), near = far;
    for (Vec2 quarter : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)})
      near.Paste(IntVec2(quarter) * Pixels / 2, Look(quarter / 2.0f, 0.5f));
    for (auto& [object, area] : _shown) {
      if (IsChanged(far, near, area)) _changed.push_back(object->Name());
      object->SetActive(false);
      object->Destroy();
    }
    _game.Frame();
    _shown.clear();
    _corner = {0, 0};
    _rowTop = 0;
  }

  // A square part of the screen.
  Picture Look(Vec2 corner, float size) {
    Vec2 middle = (corner + size / 2) * _height;
    _camera->HalfHeight = _height * size / 2;
    _camera->Target->Resize(IntVec2(int(Pixels * size)));
    _camera->GetTransform().SetLocalPosition(toy_look::ViewAxes() * Vec3(middle, -Away));
    _camera->Render();
    return _camera->Target->Read();
  }

  // In squares of two by two pixels, as an edge may be a little off.
  bool IsChanged(const Picture& far, const Picture& near, const Rect& area) const {
    constexpr int MostSquares = 5;
    constexpr float MostChange = 4 * 60;
    IntVec2 from = area.Min * float(Pixels) / _height, to = area.Max() * float(Pixels) / _height;
    auto sumAt = [](const Picture& picture, int x, int y) {
      return Vec3(picture.At(x, y)) + Vec3(picture.At(x + 1, y)) + Vec3(picture.At(x, y + 1)) +
             Vec3(picture.At(x + 1, y + 1));
    };
    int count = 0;
    for (int y = from.y; y + 1 < to.y; y += 2) {
      for (int x = from.x; x + 1 < to.x; x += 2)
        count += glm::distance(sumAt(far, x, y), sumAt(near, x, y)) > MostChange;
    }
    return count > MostSquares;
  }

  TestGame _game;
  std::unique_ptr<GraphicsContext> _graphics = GraphicsContext::Headless({16, 16});
  Ref<Camera> _camera;
  // Tiles are drawn by their district.
  Ref<SceneObject> _ground = New<SceneObject>();
  float _height = 0;
  std::vector<std::pair<Ref<SceneObject>, Rect>> _shown;
  Vec2 _corner{0, 0};
  float _rowTop = 0;
  std::vector<std::string> _changed;
};

TEST_F(OpeningView, OfTheTownHasAllColoursFacesAndParts) {
  Json zoom = ParseJson(ReadFile(GameFolder() / "content/static/TovnikStartZoomConfig.json"));
  LookFrom(zoom["EndDistance"]);
  Show("catalogs/tovnik2_decors", "buildings");
  Show("catalogs/tovnik2_citizens", "characters");
  Show("catalogs/tovnik2_citizens", "vehicles");
  Show("catalogs/districts", "districts");
  for (auto folder : {"attractions", "landscape", "tiles"}) Show("assets", folder);

  EXPECT_THAT(FindChanged(), testing::IsEmpty());
}

TEST_F(OpeningView, OfTheOlderTownHasThem) {
  // Its houses are the smallest of what it enlarges.
  constexpr float ScaleOfHouses = 1.425f;
  LookFrom(glm::length(The<Assets>().Load<SceneObject>("legacy/camera/Camera")->GetTransform().LocalPosition()),
           ScaleOfHouses);
  Show("catalogs/tovnik2_decors", "buildings");
  Show("catalogs/tovnikShared", "characters");
  Show("catalogs/tovnikShared", "vehicles");
  Show("assets", "legacy");

  EXPECT_THAT(FindChanged(), testing::IsEmpty());
}

}  // namespace

}  // namespace workshop
